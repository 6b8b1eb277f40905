/*
 * Compares the counterparty to be saved with the directory's entries and words the warning about
 * the closest one. The length of the INN decides which list of checks applies; each check that an
 * entry passes is kept with it, and the entry with the most passes wins. The passed checks then
 * tell a full match from a partial one and supply the pieces of the text. The functions share no
 * state, but the search and the full-match test need the same list, because the test compares
 * counts.
 */
import { filterUnique } from 'corvane/core/utils/array.utils';
import { ContragentModel } from '../contragent.model';

export enum SimilarContragentPropertyName {
  inn = 'inn',
  kpp = 'kpp',
  account = 'account',
}

export interface SimilarContragentCheck {
  name: SimilarContragentPropertyName;
  /** When all hard checks match, it is the same counterparty. */
  isHardCheck: boolean;
  checkFunction: (current: ContragentModel, existing: ContragentModel) => boolean;
}

export interface SimilarContragent {
  contragent: ContragentModel;
  similarProperties: SimilarContragentCheck[];
}

const { inn, kpp, account } = SimilarContragentPropertyName;

/**
 * An empty INN or '0' matches nothing, otherwise two counterparties without an INN would pass as
 * the same one.
 */
const hasSameInn = (current: ContragentModel, existing: ContragentModel) =>
  !!current.Inn && current.Inn !== '0' && current.Inn === existing.Inn;

/**
 * Number and BIC must agree within one account, as two banks may use the same number. Accounts
 * that this save deletes don't count.
 */
export function getSharedAccounts(current: ContragentModel, existing: ContragentModel): string[] {
  const isKnown = (number?: string, bik?: string) =>
    existing.Accounts.some(({ CorrAccNumber, CorrBankBik }) => CorrAccNumber === number && CorrBankBik === bik);
  const shared = current.Accounts.filter(({ Deleted, CorrAccNumber, CorrBankBik }) => !Deleted && isKnown(CorrAccNumber, CorrBankBik));
  return filterUnique(shared.map(({ CorrAccNumber = '' }) => CorrAccNumber));
}

const hasSameAccount = (current: ContragentModel, existing: ContragentModel) => getSharedAccounts(current, existing).length > 0;

/** For companies: branches share an INN and differ by their KPP, while a whole district may share a KPP. */
export const similarULContragentChecks: SimilarContragentCheck[] = [
  { name: inn, isHardCheck: true, checkFunction: hasSameInn },
  { name: kpp, isHardCheck: true, checkFunction: (current, existing) => hasSameInn(current, existing) && current.Kpp === existing.Kpp },
  { name: account, isHardCheck: false, checkFunction: hasSameAccount },
];

/** For persons: the same one may be a private person and a sole proprietor, with different accounts. */
export const similarFLContragentChecks: SimilarContragentCheck[] = [
  { name: inn, isHardCheck: false, checkFunction: hasSameInn },
  { name: account, isHardCheck: true, checkFunction: hasSameAccount },
];

/**
 * Ten digits select the company checks. Any other length, including 12 digits or an empty INN,
 * gets the checks for persons.
 */
export function getSimilarChecks({ Inn }: ContragentModel): SimilarContragentCheck[] {
  return Inn.length === 10 ? similarULContragentChecks : similarFLContragentChecks;
}

/** The counterparty that has most in common with the one to be saved. A stored counterparty isn't compared with itself. */
export function getSimilarContragent(
  current: ContragentModel,
  checks: SimilarContragentCheck[],
  existing: ContragentModel[],
): SimilarContragent | undefined {
  // Filtering first makes a new array, so the sort leaves the caller's list in its order. Between
  // equal counts the earlier entry wins, and without a match the result is undefined.
  return existing
    .filter(({ Id }) => Id !== current.Id)
    .map((contragent) => ({ contragent, similarProperties: checks.filter(({ checkFunction }) => checkFunction(current, contragent)) }))
    .filter(({ similarProperties }) => similarProperties.length)
    .sort((one, other) => other.similarProperties.length - one.similarProperties.length)[0];
}

export function getIsFullSimilarContragent({ similarProperties }: SimilarContragent, checks: SimilarContragentCheck[]): boolean {
  const countHard = (list: SimilarContragentCheck[]) => list.filter(({ isHardCheck }) => isHardCheck).length;
  const hard = countHard(similarProperties);
  // A company with the same INN and KPP has 2 of 2 hard checks, so it is a full match even with
  // other accounts; the INN alone gives 1 of 2 and stays partial. For a person, a shared account
  // suffices, while the INN alone gives 0 hard checks.
  return (hard > 0 && hard === countHard(checks)) || similarProperties.length === checks.length;
}

/** The text for the user; `translate` translates its parts. */
export function getSimilarRequisitesText(
  current: ContragentModel,
  { contragent, similarProperties }: SimilarContragent,
  isFull: boolean,
  translate: (text: string) => string,
): string {
  // Functions, so that only the matched properties are worked out.
  const describe: Record<SimilarContragentPropertyName, () => string> = {
    inn: () => `${translate('ИНН')} ${contragent.Inn}`,
    kpp: () => `${translate('КПП')} ${contragent.Kpp}`,
    account: () => `${translate('Номером счета')} ${getSharedAccounts(current, contragent).join(', ')}`,
  };
  const pieces = similarProperties.map(({ name }) => describe[name]());
  const ending = isFull ? 'Проверьте, пожалуйста, введенные данные.' : 'Проверьте введенные данные или продолжите сохранение.';
  return `${translate('Контрагент с')} ${pieces.join(', ')} ${translate('уже существует.')} ${translate(ending)}`;
}
