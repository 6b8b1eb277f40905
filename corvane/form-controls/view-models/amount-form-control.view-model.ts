import { groupDigits, parseNumber, round } from 'corvane/core/utils/number.utils';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormValue } from './form-value';
import { NumberFormControlViewModel } from './number-form-control.view-model';

/** What an amount needs to know of the account that pays it. */
export interface AmountProduct {
  Currency?: string;
  Balance?: number | string | null;
  Limit?: number | string | null;
  /** What can really be spent, if the product knows it. */
  Available?: number;
}

/** An amount of money. The form gets a number, or null for an empty field; the field shows "12 146,50". */
export class AmountFormControlViewModel extends NumberFormControlViewModel {
  Currency?: string;
  /** The greatest amount that the chosen account allows. Above it the field shows a warning; a strict maximum makes it invalid. */
  MaxAmount?: number;
  /** The account's minimum balance can't be spent. */
  maxValueWithLimit = false;
  ShowAmountOverlimit = false;

  WithSeparator = true;
  readonly DecimalSeparator: string = ',';
  FractionSize = 2;
  AutoFractionZero = true;
  /** With a fraction of two digits, a number can't hold more digits exactly. */
  MaxLengthInteger = 13;
  /** Limits all digits together, instead of the two parts separately. */
  MaxLengthNumbers?: number;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Amount, undefined, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.currency !== undefined) this.Currency = options.currency;
    if (options.withSeparator !== undefined) this.WithSeparator = options.withSeparator;
    if (options.fractionSize !== undefined) this.FractionSize = options.fractionSize;
    if (options.autoFractionZero !== undefined) this.AutoFractionZero = options.autoFractionZero;
  }

  setCurrency(currency?: string): void {
    this.Currency = currency;
    this.ControlOptions = { ...this.ControlOptions, currency };
  }

  /**
   * Takes the currency and the maximum of the account that pays. They replace the form's own options, as the next change of any option
   * would restore those.
   */
  setProduct(product?: AmountProduct | null, strict = true): void {
    this.setCurrency(product?.Currency);
    this.MaxAmount = this.getMaxAmount(product);
    this.maxValue = strict && this.MaxAmount !== undefined && this.MaxAmount > -1 ? this.MaxAmount : undefined;
    this.ControlOptions = { ...this.ControlOptions, maxValue: this.maxValue };
    this.checkMaxAmount();
    if (this.CurrentValue === 0) this.Control.markAsUntouched();
    this.Control.updateValueAndValidity({ emitEvent: false });
  }

  /** An account below its minimum balance gives 0. */
  setMaxValue(): void {
    this.setValue(this.MaxAmount && Math.max(this.MaxAmount, 0));
  }

  checkMaxAmount(): void {
    this.ShowAmountOverlimit = this.MaxAmount !== undefined && this.CurrentValue > Math.max(this.MaxAmount, 0);
  }

  toggleOverlimit(): void {
    this.ShowAmountOverlimit = !this.ShowAmountOverlimit;
  }

  override onChangeValue(): void {
    this.checkMaxAmount();
  }

  override viewFormat(value?: number | string | null): string {
    if (value === undefined || value === null) return '';
    return this.setFraction(this.valueSeparate(this.valueClear(toPlainText(value))));
  }

  /** An empty field gives null and not 0. */
  override modelFormat(value?: number | string | null): number | null {
    if (typeof value === 'number') return value;
    return value ? this.valueToNumber(value) : null;
  }

  /** Keeps only digits and separators. A point first becomes a comma, as 567.5 would turn into 5675. */
  valueClear(text: string): string {
    return text.replace(/\./g, this.DecimalSeparator).replace(/[^\d,]/g, '');
  }

  valueSeparate(text: string): string {
    if (!text || !this.WithSeparator) return text;
    const [integer, ...rest] = text.split(this.DecimalSeparator);
    return [groupDigits(integer), ...rest].join(this.DecimalSeparator);
  }

  /** Limits a typed text to the allowed digits and one separator. */
  valueToString(text: string): string {
    const cleared = this.valueClear(text);
    return this.MaxLengthNumbers ? this.limitAllDigits(cleared, this.MaxLengthNumbers) : this.limitParts(cleared);
  }

  valueToNumber(text: string): number {
    if (!text) return 0;
    return parseNumber(this.valueToString(text.endsWith(this.DecimalSeparator) ? text.slice(0, -1) : text));
  }

  setFraction(text: string): string {
    if (!text) return text;
    const [integer, fraction] = text.split(this.DecimalSeparator);
    if (fraction === undefined) return this.AutoFractionZero ? text + this.getZero() : text;
    if (!fraction) return integer + this.getZero();
    return integer + this.DecimalSeparator + fraction.padEnd(this.FractionSize, '0');
  }

  hideZeroFraction(text: string): string {
    if (!text || this.MaxLengthNumbers) return text;
    const [integer, fraction] = text.split(this.DecimalSeparator);
    const rest = fraction?.replace(/0+$/, '');
    return rest ? integer + this.DecimalSeparator + rest : integer;
  }

  getZero(): string {
    return this.FractionSize ? this.DecimalSeparator + '0'.repeat(this.FractionSize) : '';
  }

  private getMaxAmount(product?: AmountProduct | null): number | undefined {
    if (product?.Available !== undefined) return product.Available;
    const balance = parseNumber(product?.Balance);
    if (this.maxValueWithLimit && product?.Limit) return balance >= 0 ? round(balance - parseNumber(product.Limit), 2) : undefined;
    return Math.max(balance, 0);
  }

  private limitAllDigits(text: string, maxLength: number): string {
    const [integer, ...rest] = text.split(this.DecimalSeparator);
    if (!rest.length || integer.length > maxLength) return integer.slice(0, maxLength);
    return (integer + this.DecimalSeparator + rest.join('')).slice(0, maxLength + 1);
  }

  /** When the whole number is too long, its first surplus digit counts as the separator. */
  private limitParts(text: string): string {
    const separatorAt = text.indexOf(this.DecimalSeparator);
    const isTooLong = separatorAt < 0 ? text.length > this.MaxLengthInteger : separatorAt > this.MaxLengthInteger;
    const integerLength = isTooLong ? this.MaxLengthInteger : separatorAt;
    if (integerLength < 0) return text;

    const integer = text.slice(0, integerLength);
    if (!this.FractionSize) return integer;
    const fraction = text.slice(integerLength + 1).replaceAll(this.DecimalSeparator, '');
    return integer + this.DecimalSeparator + fraction.slice(0, this.FractionSize);
  }
}

/** Rounds to ten decimals, as computing 0.1 + 0.2 gives 0.30000000000000004. */
function toPlainText(value: number | string): string {
  if (typeof value !== 'number') return String(value);
  return Number(value.toFixed(10)).toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 });
}
