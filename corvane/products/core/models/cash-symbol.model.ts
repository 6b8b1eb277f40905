import { assertArray } from 'corvane/core/utils/array.utils';

/** What cash is taken or paid in for, by the Bank of Russia's code. */
export class CashSymbolModel {
  id = '';
  symbol = '';
  title = '';

  static prepareData(list?: Partial<CashSymbolModel> | Partial<CashSymbolModel>[] | null): CashSymbolModel[] {
    return assertArray(list).map(({ id, symbol, title }) =>
      Object.assign(new CashSymbolModel(), { id: String(id ?? ''), symbol: String(symbol ?? ''), title: title ?? '' }),
    );
  }
}
