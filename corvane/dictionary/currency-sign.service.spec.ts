/*
 * Checks how the currencies of the dictionary are merged into the shared tables of codes and
 * signs. Each test passes its own `getDictionary`, so no request is sent. The tables are global,
 * and restoring the mocks doesn't remove the entries that a test has added.
 */
import { of, throwError } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { Constants } from 'corvane/core/utils/constants';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { CurrencySignService } from './currency-sign.service';
import { DictionaryBaseModel } from './dictionary-base.model';
import { DictionaryService } from './dictionary.service';

describe('CurrencySignService', () => {
  const load = (getDictionary: () => unknown) =>
    new CurrencySignService({ getDictionary } as unknown as DictionaryService).loadDictionaryCurrency();

  beforeEach(() => vi.spyOn(AppOptions.Instance, 'UseDictionaryCurrency', 'get').mockReturnValue(true));
  afterEach(() => vi.restoreAllMocks());

  it('adds unknown currencies, keeps the known ones and escapes the server’s signs', () => {
    load(() =>
      of(
        [
          { code: '840', isoCode: 'USD', symbol: 'US$' },
          { code: '999', isoCode: 'XTS', symbol: '<b>' },
        ].map((dto) => new DictionaryBaseModel(dto)),
      ),
    );

    // The dictionary offers "US$", but the known sign wins.
    expect(Constants.PrintableCurrencySign.USD).toBe('$');
    // An unknown currency is entered in both directions, from number to letters and back. Its
    // printable sign stays raw.
    expect([Constants.BaseCode['999'], Constants.BaseCode['XTS'], Constants.PrintableCurrencySign['XTS']]).toEqual(['XTS', '999', '<b>']);
    // The template is markup, so here the sign has to be escaped, or "<b>" would become a tag.
    expect(CURRENCY_SIGN_OPTIONS.Templates['XTS']).toBe("<span class='currency'>&lt;b&gt;</span>");
  });

  it('works without the dictionary', () => {
    expect(() => load(() => throwError(() => new Error('offline')))).not.toThrow();
  });
});
