/** Letter codes to numeric codes and back; `undefined` for an unknown currency. */
interface CurrencyCodes {
  RUB: string;
  RUR: string;
  USD: string;
  EUR: string;
  UAH: string;
  [code: string]: string | undefined;
}

/** A table that the currency dictionary extends at run time. It has no prototype, so that a code such as "constructor" finds nothing. */
const table = <T extends object>(entries: T): T => Object.assign(Object.create(null), entries);

export class Constants {
  static readonly BaseCode = table<CurrencyCodes>({
    RUB: '643',
    RUR: '810',
    USD: '840',
    EUR: '978',
    UAH: '980',
    '643': 'RUB',
    '810': 'RUR',
    '840': 'USD',
    '978': 'EUR',
    '980': 'UAH',
  });

  static readonly PrintableCurrencySign = table<CurrencyCodes>({ RUR: '₽', RUB: '₽', USD: '$', EUR: '€', UAH: '₴' });
}

/** The currencies in which a company's products are kept. */
export const Currencies = ['RUB', 'USD', 'EUR'].map((Alias) => ({ Alias }));

/** The warning of an amount field when the amount is above the account's balance. */
export const maxValueWarning = 'Сумма превышает остаток на счёте';
