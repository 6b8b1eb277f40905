import type { NominalDictionaryDto } from 'corvane/dictionary/nominal-dictionary.model';

/** The banknotes and coins of the bank: banknotes first. */
export const denominations: NominalDictionaryDto[] = [5000, 2000, 1000, 500, 200, 100, 50, 10, 5, 2, 1].map((value, index) => ({
  id: index + 1,
  code: String(value),
  name: `${value.toLocaleString('ru-RU')} ₽${value <= 10 ? ' (монеты)' : ''}`,
  denominations: String(value),
  value: String(value),
  preparationType: value <= 10 ? 'coin' : 'banknote',
}));
