import { ValidatorFn } from '@angular/forms';

import { textOf } from './validation.utils';

/** The numbers that may stand before the year, by the kind of the period. A kind that is a day stands before a month. */
const numbersOfKind: Record<string, RegExp> = {
  МС: /^(0[1-9]|1[0-2])$/,
  КВ: /^0[1-4]$/,
  ПЛ: /^0[12]$/,
  ГД: /^00$/,
};

/** The rules of a tax payment's period (107), which consists of a kind, a number and a year: "МС.02.2026". */
export class TaxNalogTypeValidator {
  static readonly message = 'Налоговый период не соответствует его виду';

  /** For a field that holds the number and the year: "02.2026". */
  static checkFullFormFormat(getKind: () => string | null | undefined): ValidatorFn {
    return ({ value }) => {
      const [number, year, ...rest] = textOf(value).split('.');
      if (!number && year === undefined) return null;
      const isRight = !rest.length && /^\d{4}$/.test(year ?? '') && isNumberOfKind(number, getKind());
      return isRight ? null : { taxPeriod: { message: TaxNalogTypeValidator.message } };
    };
  }

  /** For a field that holds the number alone. */
  static checkNumber(getKind: () => string | null | undefined): ValidatorFn {
    return ({ value }) => {
      const number = textOf(value);
      return !number || isNumberOfKind(number, getKind()) ? null : { taxPeriod: { message: TaxNalogTypeValidator.message } };
    };
  }
}

function isNumberOfKind(number: string, kind?: string | null): boolean {
  return (numbersOfKind[(kind ?? '').toUpperCase()] ?? numbersOfKind['МС']).test(number);
}
