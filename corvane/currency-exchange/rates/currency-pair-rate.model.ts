import { parseNumber } from 'corvane/core/utils/number.utils';

/** The price of one unit of `curBase` in `curValue`, or the other way round. Currencies are numeric codes. */
export interface CurrencyPairDto {
  curBase: string | number;
  curValue: string | number;
  course: string | number;
}

const ruble = ['810', '643'];

/** The rates at which the bank sells and buys a currency. */
export class CurrencyPairRateModel {
  CurrencyCode = '';
  CourseBuy = '0.0000';
  CourseSell = '0.0000';
  /** The letter code and the name, which the component adds. */
  Currency?: string;
  CurrencyName?: string;
  /** Whether the widget shows the currency. */
  IsMain?: boolean;

  static prepareData(pairs?: CurrencyPairDto[] | null): CurrencyPairRateModel[] {
    return (pairs ?? [])
      .filter(({ curBase }) => ruble.includes(String(curBase)))
      .map(({ curValue, course }) => {
        const rate = new CurrencyPairRateModel();
        rate.CurrencyCode = String(curValue);
        rate.CourseBuy = parseNumber(course).toFixed(4);
        rate.CourseSell = parseNumber(pairs?.find(({ curBase }) => curBase === curValue)?.course).toFixed(4);
        return rate;
      });
  }
}
