/*
 * Runs a chain of small checks over a UIN or UIP and reports the first that fails. The validator
 * puts the text into the instance, the checks read it there, and demand stores the message of a
 * failed one. Since && stops the chain at that point, the message isn't overwritten. Value and
 * message last until the next run, so a check called directly judges the text of the latest run.
 */
import { ValidatorFn } from '@angular/forms';

import { checkUipHashSum, uinTexts } from './uin.validators';
import { textOf } from './validation.utils';

/** Checks the field "Код" of a budget payment. Both validators need a value; a fine can't be paid with "0". */
export class UinUipValidator {
  private _value = '';
  private _err = '';

  constructor(
    private readonly _isFine = false,
    private readonly _isGibdd = false,
    private readonly _accountStartsWith03 = false,
  ) {}

  checkUin(): ValidatorFn {
    return this.createValidator(
      () =>
        this.isWithoutUin() ||
        (this.checkExist() && this.checkForLengthUin() && this.checkOnlyDigits() && this.checkNotOnlyZeros() && this.checkUinHashSum()),
    );
  }

  checkUip(): ValidatorFn {
    // The digits are checked before the sum, so that a letter among the first 16 characters gets
    // the more exact message.
    return this.createValidator(
      () => this.checkExist() && this.checkForLengthUip() && this.checkNotOnlyZeros() && this.checkSpecificUip() && this.checkUipHashSum(),
    );
  }

  checkExist(): boolean {
    const isMissing = !this._value || (this._value === '0' && (this._isFine || this._isGibdd));
    if (this._isGibdd) return this.demand(!isMissing, 'Для оплаты штрафа ГИБДД укажите номер постановления в поле "Код"');
    if (this._isFine) return this.demand(!isMissing, 'Для оплаты штрафа укажите номер постановления(УИН) в поле "Код"');
    return this.demand(!isMissing, 'required');
  }

  checkForLengthUin(): boolean {
    return this.demand(
      [4, 20, 25].includes(this._value.length),
      'УИН в поле "Код" должен быть из 4, 20 или 25 символов, либо принимать значение "0"',
    );
  }

  checkForLengthUip(): boolean {
    return this.demand(this._value.length === 25, uinTexts.uipLength);
  }

  checkOnlyDigits(): boolean {
    return this.demand(/^\d+$/.test(this._value), 'УИН в поле "Код" должен состоять только из цифр');
  }

  checkNotOnlyZeros(): boolean {
    return this.demand(!/^0+$/.test(this._value), uinTexts.onlyZeros);
  }

  checkSpecificUip(): boolean {
    return this.demand(/^\d{16}/.test(this._value), uinTexts.uipDigits);
  }

  checkUinHashSum(): boolean {
    // Sixteen leading zeros or an account flagged in the constructor skip the sum.
    if (this._accountStartsWith03 || this._value.startsWith('0'.repeat(16))) return true;
    const key = Number(this._value.slice(-1));
    const first = this.getUinKey(1);
    const second = this.getUinKey(3);
    return this.demand(
      first === key || second === key || (key === 0 && second === 10),
      'Неверно заполнено поле "Код": контрольный разряд УИН некорректен.Необходимо ввести корректный УИН или значение "0".При отправке документа с неверным значением УИН информация о платеже не будет учтена в ГИС ГМП',
    );
  }

  checkUipHashSum(): boolean {
    // The bare name is the imported function, not this method.
    return this.demand(
      checkUipHashSum(this._value),
      'Неверно заполнено поле "Код": контрольный разряд УИП некорректен.Проверьте правильность значения УИП',
    );
  }

  private createValidator(isRight: () => boolean): ValidatorFn {
    return ({ value }) => {
      this._value = textOf(value);
      this._err = '';
      return isRight() ? null : { uin: { message: this._err } };
    };
  }

  /** "0" says that the payment has no identifier. */
  private isWithoutUin(): boolean {
    return this._value === '0' && !this._isFine && !this._isGibdd;
  }

  /** Weights go up from the first one to 10 and start again at 1. */
  private getUinKey(firstWeight: number): number {
    const digits = Array.from(this._value.slice(0, -1), Number);
    // For '1234' the last digit is left out. Weights 1, 2, 3 give 14 and the remainder 3; weights
    // 3, 4, 5 give 26 and the remainder 4, which matches the key. From 3 on, the eighth digit
    // weighs 10 and the ninth 1.
    return digits.reduce((sum, digit, index) => sum + digit * (((index + firstWeight - 1) % 10) + 1), 0) % 11;
  }

  private demand(condition: boolean, message: string): boolean {
    if (!condition) this._err = message;
    return condition;
  }
}
