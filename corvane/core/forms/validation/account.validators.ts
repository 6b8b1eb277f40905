/*
 * Checks account numbers, BICs and card numbers, as well as accounts chosen in a picker. A
 * validator returns null when the value passes and otherwise an error object, often with the
 * message to show. The key of an account depends on its BIC, so getValidatorAcc and
 * getValidatorBik each return an `init` beside the validator, through which the other control and
 * the bank directory arrive later. Empty values pass some of the rules and fail others, so the
 * handling of blanks has to be kept rule by rule.
 */
import { AbstractControl, ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';

import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { Constants } from 'corvane/core/utils/constants';
import { ChosenItem, ControlFollower, isBlank, textOf, withoutBlanks } from './validation.utils';

export const NOT_RESIDENT_UL_BALANCE_NUMBER = '40807';
export const NOT_RESIDENT_FL_BALANCE_NUMBER = '40820';

/** Ruble accounts of organisations and sole proprietors, from which the bank may write off with acceptance. */
export const acceptanceCorrAccountConto = ['405', '406', '407']
  .flatMap((group) => [`${group}01`, `${group}02`, `${group}03`])
  .concat('40802')
  .map((balanceAccount) => `${balanceAccount}810`);

/** A bank of the BIC directory. */
export interface DirectoryBank {
  Bik: string;
  TypeCode?: string;
}

/** What an account picker holds. */
interface ChosenAccount extends ChosenItem {
  Number?: string;
  ProductModel?: { Currency?: string; OpenDate?: Date | string; HasElectronicCheckbook?: boolean };
}

interface CompanyAccount {
  Number: string;
  Cards?: { CardNumber: string }[] | null;
}

const wrongKey = 'Ошибка контрольной суммы расчётного счёта и БИКа';

/** Ignores the field's former errors, as the user may just have typed the last digit. */
export function getAccBikSumSimpleValidatorFunction(bik: string | string[], bankTypeCode = '', message = wrongKey): ValidatorFn {
  const biks = [bik].flat();
  return ({ value }) => {
    const account = withoutBlanks(value);
    // One matching BIC is enough. With an empty list of BICs, any account that isn't empty fails.
    return !account || biks.some((item) => validateRsCheckSum(account, item, bankTypeCode)) ? null : { invalidBikacc: { message } };
  };
}

/** Whether the account and the BIC match; also true when one of them is empty. */
function isKeyRight(accountValue: unknown, bikValue: unknown, banks: DirectoryBank[]): boolean {
  const account = withoutBlanks(accountValue);
  const bik = withoutBlanks(bikValue);
  const bank = banks.find(({ Bik }) => Bik === bik);
  // A BIC that isn't in the directory is still checked, with an empty type code.
  return !account || !bik || validateRsCheckSum(account, bik, bank?.TypeCode ?? '');
}

/** For the account field. Does nothing until `init` gets the BIC field. */
export function getValidatorAcc(message = wrongKey) {
  // The follower and the other control live in this closure, so each account field needs a call of
  // its own.
  const follower = new ControlFollower();
  let bikControl: AbstractControl | undefined;
  let banks: DirectoryBank[] = [];

  const validator: ValidatorFn = (control) => {
    if (!bikControl) return null;
    // A validator learns its own control only when it runs, so the following starts here and not
    // in `init`.
    follower.follow(control, bikControl);
    return isKeyRight(control.value, bikControl.value, banks) ? null : { bikacc: true, message };
  };
  const init = (control: AbstractControl, directory?: DirectoryBank[] | null) => {
    // Only stores the control and the banks. Nothing is validated at this point, so they count
    // from the next check on.
    bikControl = control;
    banks = directory ?? [];
  };
  return { validator, init };
}

/** For the BIC field. `checkBankItems` tells whether the directory has a bank with this BIC. */
export function getValidatorBik(message = wrongKey, checkBankItems?: () => boolean) {
  const follower = new ControlFollower();
  let accountControl: AbstractControl | undefined;
  let banks: DirectoryBank[] = [];

  const validator: ValidatorFn = (control) => {
    if (accountControl) follower.follow(control, accountControl);
    // Comes before the key check, so an unknown BIC is reported as such even if its key is wrong
    // too. The callback is also asked while the field is empty and decides itself whether that
    // passes.
    if (checkBankItems && !checkBankItems()) return { bikExist: true, message };
    return isKeyRight(accountControl?.value, control.value, banks) ? null : { bikacc: true, message };
  };
  const init = (control: AbstractControl, directory?: DirectoryBank[] | null) => {
    accountControl = control;
    banks = directory ?? [];
  };
  return { validator, init };
}

/** Checks nothing before the ninth digit. */
export function checkBik(banks: string[]): ValidatorFn {
  return ({ value }) => {
    const bik = textOf(value);
    // Only a text of exactly nine characters is looked up; one of any other length passes, longer
    // ones included.
    return bik.length === 9 && !banks.includes(bik) ? { bik: { message: 'БИК не найден' } } : null;
  };
}

/** The Luhn check of a card number. */
export const P2PcheckLuhn: ValidatorFn = ({ value }) => {
  // A character that isn't a digit becomes NaN, which turns the whole sum into NaN and fails the
  // check. A text without characters adds up to 0 and passes.
  const digits = Array.from(textOf(value), (character) => parseInt(character, 10));
  const sum = digits.reduce((total, digit, index) => {
    // Adding the length counts the positions from the right, so the last digit is never doubled
    // whatever the length. For 18 the 1 is doubled to 2 and the 8 stays: the sum is 10 and the
    // number passes.
    const product = (index + digits.length) % 2 ? digit : digit * 2;
    // Subtracting 9 gives the digit sum of a two-digit product: 8 doubled is 16, which counts as
    // 7.
    return total + (product > 9 ? product - 9 : product);
  }, 0);
  return sum % 10 === 0 ? null : { P2PcheckLuhn: true };
};

export function checkAccId(accId: string): ValidatorFn {
  const message = 'Счет списания совпадает со счетом, к которому привязана введенная карта';
  return ({ value }) => (!isBlank(value) && (value as ChosenAccount).Number === accId ? { accId: { message } } : null);
}

/** The card must not belong to the account that pays. */
export function checkAccCorrCardAcc(accNumber: string, userAccs: CompanyAccount[]): ValidatorFn {
  // Looked up once, when the validator is built. An unknown account or one without cards gives an
  // empty list, and then every card passes.
  const cards = userAccs.find((account) => account.Number === accNumber)?.Cards ?? [];
  // Blanks are dropped on both sides, so a number typed in groups matches one stored without them.
  const numbers = cards.map((card) => withoutBlanks(card.CardNumber));
  return ({ value }) => (!isBlank(value) && numbers.includes(withoutBlanks(value)) ? { accCorrCardAcc: true } : null);
}

export function checkAccOpeningDate(date: Date): ValidatorFn {
  const message = `Выпуск Виртуальной карты осуществляется при наличии открытого счета для совершения операций с использованием бизнес-карт в период начиная с ${dayjs(date).format('DD.MM.YYYY')} г. Просим Вас обратиться в отделение Банка!`;
  return ({ value }) => {
    const opened = (value as ChosenAccount | null)?.ProductModel?.OpenDate;
    // An account opened exactly at `date` passes, as isBefore is strict. Without a chosen account
    // or an opening date the check fails.
    return opened && !dayjs(opened).isBefore(date) ? null : { error: { message } };
  };
}

export function checkAccCurrency(currency: string[]): ValidatorFn {
  return ({ value }) => {
    const code = (value as ChosenAccount | null)?.ProductModel?.Currency;
    // Fails as well while no account is chosen or its currency is unknown.
    return code && currency.includes(code) ? null : { error: { message: 'Невозможно выпустить карту к Счёту в выбранной валюте' } };
  };
}

export function checkAccByMask(mask: string | string[], text: string): ValidatorFn {
  return ({ value }) => {
    const account = withoutBlanks(value);
    // An account passes if it begins with at least one of the masks; an empty one fails.
    return account && [mask].flat().some((prefix) => account.startsWith(prefix)) ? null : { error: { message: text } };
  };
}

/**
 * Dropping everything but digits keeps the positions right for the slices below, even if the
 * number is typed with spaces.
 */
const digitsOf = (value: unknown) => textOf(value).replace(/\D/g, '');

export function checkRubAccCurrencyForRegularPayments(): ValidatorFn {
  const rubles = ['', Constants.BaseCode.RUB, Constants.BaseCode.RUR];
  const message = 'Оформление заявления на подключение регулярного платежа по заданным критериям не доступно';
  // Digits six to eight hold the currency code: 40702810 followed by the rest gives 810.
  return ({ value }) => (rubles.includes(digitsOf(value).slice(5, 8)) ? null : { error: { message } });
}

export const checkResidentAccForRegularPayments: ValidatorFn = ({ value }) => {
  // Five digits decide, so a number starting with 40807 is refused at once, while a shorter,
  // unfinished one passes.
  const balanceAccount = digitsOf(value).slice(0, 5);
  const isNotResident = balanceAccount === NOT_RESIDENT_UL_BALANCE_NUMBER || balanceAccount === NOT_RESIDENT_FL_BALANCE_NUMBER;
  return isNotResident ? { notResidentError: { message: 'Контрагент не может быть нерезидентом' } } : null;
};

/**
 * Only the beginning counts: 40101 and 03100 are refused, 40702 passes.
 */
export const isBudgetAccountNumber: ValidatorFn = ({ value }) =>
  /^(03|401)/.test(textOf(value)) ? { error: { message: 'Регулярный платеж в бюджет не доступен' } } : null;

export function checkAccElectronicCheckbook(): ValidatorFn {
  const message = 'К выбранному счету уже подключена услуга "Электронный чек"';
  // An account that doesn't carry the flag passes, and so does an empty field.
  return ({ value }) => ((value as ChosenAccount | null)?.ProductModel?.HasElectronicCheckbook ? { error: { message } } : null);
}

export function checkCommentElectronicCheckbook(): ValidatorFn {
  return ({ value }) => (isBlank(value) ? { error: { message: 'Необходимо уточнение целей выдачи' } } : null);
}

export function checkAcceptanceCorrAccountConto(): ValidatorFn {
  return ({ value }) => {
    const account = withoutBlanks(value);
    // The list holds prefixes of eight digits, the balance account with the currency: 407, 02 and
    // 810 make 40702810. An account starting with 40702840 is therefore refused, and so is one
    // with fewer than eight digits.
    const isAllowed = !account || acceptanceCorrAccountConto.includes(account.slice(0, 8));
    return isAllowed ? null : { acceptanceCorrAccountConto: { message: 'Acceptance.IncorrectCorrAccountConto' } };
  };
}

/** The person must be chosen from the list or added to it; a typed name doesn't count. */
export function isRecipientExsit(errorText = 'Выберите из списка или добавьте нового получателя'): ValidatorFn {
  // An empty field fails too, so this rule also makes the choice required.
  return ({ value }) => ((value as ChosenItem | null)?.RelatedData ? null : { recipentIsNotExist: { message: errorText } });
}
