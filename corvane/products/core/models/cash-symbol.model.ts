import { assertArray } from 'corvane/core/utils/array.utils';

/** A purpose or a source of cash, with the Bank of Russia's code. */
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
