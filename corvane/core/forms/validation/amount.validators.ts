/*
 * Checks amounts and whole numbers against limits that are fixed when a validator is built.
 * Several rules go through failsWhen, which judges only a value that can be read as an amount and
 * so leaves an empty field to other rules. The rest read the value themselves and decide on their
 * own what a blank means. checkMoreOrEqual differs in that it ties two controls together, which it
 * gets later through `init`.
 */
import { AbstractControl, ValidatorFn } from '@angular/forms';

import { numberSeparator } from 'corvane/core/utils/number.utils';
import { ControlFollower, isBlank, readAmount, textOf } from './validation.utils';

const failsWhen =
  (isWrong: (amount: number) => boolean, errors: object): ValidatorFn =>
  ({ value }) => {
    const amount = readAmount(value);
    // Compares with undefined because 0 is an amount to be judged: it must fail minAmountWageFund,
    // for example.
    return amount !== undefined && isWrong(amount) ? errors : null;
  };

export function minAmountWageFund(minAmount = 0.01, message = 'Значение поля "Фонд оплаты труда" должно быть больше нуля'): ValidatorFn {
  return failsWhen((amount) => amount < minAmount, { minAmount: { message } });
}

/** An empty amount counts as 0 here: without a banknote choice the order needs its minimum. */
export function minAmountCashOrder(minAmount: number): ValidatorFn {
  const message = `Минимальная сумма заявки без выбора номинала ${numberSeparator(minAmount)} руб., сумма меньше выдается без предварительной заявки.`;
  return ({ value }) => ((readAmount(value) ?? 0) >= minAmount ? null : { minAmount: { message } });
}

export function minAmountPay(minAmount = 0, message = `Сумма списания должна быть больше ${minAmount}`): ValidatorFn {
  // A blank counts as -Infinity and so fails whatever the limit is. The limit itself fails too:
  // with the default of 0 an amount of 0 is refused and 0.01 passes.
  return ({ value }) => ((readAmount(value) ?? -Infinity) > minAmount ? null : { minAmount: { message } });
}

export function minNumber(minimum: number): ValidatorFn {
  // Zero passes like an empty field. With a minimum of 5, the amounts 0 and 5 pass and 3 fails.
  return failsWhen((amount) => amount !== 0 && amount < minimum, { minNumber: { requiredLength: minimum } });
}

export function maxNumber(maximum: number): ValidatorFn {
  return failsWhen((amount) => amount !== 0 && amount > maximum, { maxNumber: { requiredLength: maximum } });
}

export function positiveNumberValidatior(): ValidatorFn {
  const errors = { positive: { message: 'Значение должно быть положительным целым числом' } };
  return ({ value }) => {
    const digits = textOf(value).replace(/\s/g, '');
    // '1 000' passes, as its spaces are dropped first; '0', '-5' and '1.5' fail. A blank passes.
    return isBlank(value) || (/^\d+$/.test(digits) && Number(digits) >= 1) ? null : errors;
  };
}

/** For a pair of fields, from and to: both become invalid together, whichever the user changes. */
export function checkMoreOrEqual() {
  let lower: AbstractControl | undefined;
  let upper: AbstractControl | undefined;
  // The two fields follow each other in opposite directions, so each needs a follower of its own.
  const lowerFollower = new ControlFollower();
  const upperFollower = new ControlFollower();

  const isInOrder = () => {
    const from = readAmount(lower?.value);
    const to = readAmount(upper?.value);
    // A range with an open end is in order, and so is one whose ends are equal.
    return from === undefined || to === undefined || from <= to;
  };
  const minValidator: ValidatorFn = (control) => {
    // Until `init` has been called both validators pass, since there is nothing to compare with.
    if (!upper) return null;
    lowerFollower.follow(control, upper);
    return isInOrder() ? null : { minValidator: true };
  };
  const maxValidator: ValidatorFn = (control) => {
    if (!lower) return null;
    upperFollower.follow(control, lower);
    return isInOrder() ? null : { maxValidator: true };
  };
  const init = (minControl: AbstractControl, maxControl: AbstractControl) => {
    lower = minControl;
    upper = maxControl;
  };
  return { minValidator, maxValidator, init };
}

export function checkRatingQty(maxAvailableAmount: number): ValidatorFn {
  // The fraction is cut off before the comparison: with 10 available, 10.9 passes and 11 fails.
  return failsWhen((amount) => Math.trunc(amount) > maxAvailableAmount, {
    text: { message: `Максимальное количество мешков/корешков ${maxAvailableAmount}` },
  });
}

export function minAmountCashback(minAmount = 3000, message = `Минимальная сумма для обмена баллов – ${minAmount}`): ValidatorFn {
  return failsWhen((amount) => amount < minAmount, { minAmount: { message } });
}

export function maxAmountCashback(
  maxAmount: number,
  message = 'На Вашем бонусном счете недостаточно баллов',
  isParseInt = true,
): ValidatorFn {
  // With 100 points, 100.5 passes while `isParseInt` is true, as it is cut to 100, and fails when
  // it is false.
  return failsWhen((amount) => (isParseInt ? Math.trunc(amount) : amount) > maxAmount, { minAmount: { message } });
}

export function checkAccMinAmount(minAmount: number): ValidatorFn {
  // The value is a chosen account, not a number. One without a balance passes, because a
  // comparison with undefined is false.
  return ({ value }) =>
    !isBlank(value) && value.BalanceWithoutLimit < minAmount ? { accMinAmount: { message: 'Недостаточно средств' } } : null;
}

export function checkInitialInstalmentPossibleValuesAmount(amount: number): ValidatorFn {
  // The field holds the balance that has to stay, and `amount` is the deposit as it was when the
  // validator was built. A changed deposit therefore needs a new validator.
  return failsWhen((balance) => balance > amount, { minAmount: { message: 'Сумма вклада должна быть больше суммы неснижаемого остатка' } });
}
