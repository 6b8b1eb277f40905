import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { AccountCorrection } from './account-correction';
import { ContragentModel } from './contragent.model';
import { CorrDirectionModel } from './corr-direction.model';

type Field = Pick<FormControlViewModel, 'getValue' | 'setValue'>;

/**
 * Fills in a counterparty's account if there is only one at this bank. An account typed by the user stays: the counterparty may have a new
 * one, and the money would go elsewhere.
 */
export function fillAccountByBik(account: Field, bik: string, contragent?: ContragentModel): void {
  const accounts = contragent?.Accounts ?? [];
  const isTyped = account.getValue() && !accounts.some(({ CorrAccNumber }) => CorrAccNumber === account.getValue());
  const [only, ...others] = accounts.filter(({ CorrBankBik }) => CorrBankBik === bik);
  if (!isTyped && !others.length) fill(account, only?.CorrAccNumber);
}

/** Fills in the bank of a counterparty's account. */
export function fillBikByAccount(bik: Field, account: string, contragent?: ContragentModel): void {
  const biks = contragent?.Accounts.filter(({ CorrAccNumber }) => CorrAccNumber === account).map(({ CorrBankBik }) => CorrBankBik) ?? [];
  // Two banks may use the same number: the bank that the user has chosen stays.
  if (!biks.includes(bik.getValue())) fill(bik, biks[0]);
}

/** Whoever chooses the same counterparty again, from a newer list, keeps the account that they have chosen, if it is still there. */
export function hasKept(account: Field, bik: Field, contragent?: ContragentModel, former?: ContragentModel): boolean {
  if (!contragent || contragent.Id !== former?.Id) return false;
  return hasAccount(contragent, account, bik);
}

export function hasAccount({ Accounts }: ContragentModel, account: Field, bik: Field): boolean {
  return Accounts.some(({ CorrAccNumber, CorrBankBik }) => CorrAccNumber === account.getValue() && CorrBankBik === bik.getValue());
}

/** If the user takes the corrected account, they get that one, also when the counterparty has others. */
export function noticeCorrection(
  account: FormControlViewModel,
  bik: Field,
  getChosen: () => ContragentModel | undefined,
  choose: (contragent: ContragentModel) => void,
): AccountCorrection<ContragentModel> {
  const isIn = (contragent: ContragentModel) => hasAccount(contragent, account, bik);
  const correct = (newest: ContragentModel) => {
    const former = getChosen()?.Accounts ?? [];
    const taken = former.find((one) => one.CorrAccNumber === account.getValue() && one.CorrBankBik === bik.getValue());
    return findCorrected(taken, former, newest.Accounts);
  };
  const take = (newest: ContragentModel) => {
    const corrected = correct(newest);
    choose(newest);
    fill(account, corrected?.CorrAccNumber);
    fill(bik, corrected?.CorrBankBik);
  };
  return new AccountCorrection(account, getChosen, isIn, take, (newest) => correct(newest)?.CorrAccNumber);
}

/** The directory keeps an account's id, unless somebody has deleted the account and added another. */
function findCorrected(
  taken: CorrDirectionModel | undefined,
  former: CorrDirectionModel[],
  present: CorrDirectionModel[],
): CorrDirectionModel | undefined {
  const [added, ...others] = present.filter(({ CorrAccNumber }) => !former.some((account) => account.CorrAccNumber === CorrAccNumber));
  return present.find(({ Id }) => !!Id && Id === taken?.Id) ?? (others.length ? undefined : added);
}

/** Each of the two fields fills in the other one, so an equal value must not be set again. */
function fill(field: Field, value?: string): void {
  if (value && value !== field.getValue()) field.setValue(value);
}
