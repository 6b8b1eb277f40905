/*
 * Tests the strip together with the content of its modal, without a DOM or dependency injection:
 * both components are made with `new`, and plain objects act as the services. The fakes answer
 * synchronously, so the effect of load() can be checked on the next line. The tests vary what
 * getCurrPair returns and look at the strip's rates, the table's rates and the calls to the modal
 * and the navigation.
 */
import { NavController } from '@ionic/angular';
import { of, Subject, throwError } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { CurrencyPairRateModel } from 'corvane/currency-exchange/rates/currency-pair-rate.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';
import { CurrencyExchangeRateMobileComponent } from './currency-exchange-rate-mobile.component';
import { CurrencyExchangeRateModalMobileComponent } from './currency-exchange-rate-modal-mobile.component';

/**
 * The rates below carry nothing but a code, and the names come from here: 840 becomes USD and 392
 * becomes JPY.
 */
const currencies = [
  { Code: '840', IsoCode: 'USD', Caption: 'Доллар США' },
  { Code: '392', IsoCode: 'JPY', Caption: 'Иена' },
];
/**
 * Sets the two fields that the tests need on a real model and leaves the others as the class
 * creates them.
 */
const rate = (CurrencyCode: string, CourseBuy: string) => Object.assign(new CurrencyPairRateModel(), { CurrencyCode, CourseBuy });

describe('the strip of exchange rates', () => {
  const getCurrPair = vi.fn();
  const navigateForward = vi.fn();
  // One object serves all tests, and showModal returns it each time. Its close() is a bare mock
  // that doesn't emit onClose, so a test that needs the closing has to emit it itself.
  const modal = { onClose: new Subject<void>(), open: vi.fn(), close: vi.fn(), InnerComponent: { instance: null as unknown } };
  let content: CurrencyExchangeRateModalMobileComponent;
  let strip: CurrencyExchangeRateMobileComponent;

  beforeEach(() => {
    vi.clearAllMocks();
    content = new CurrencyExchangeRateModalMobileComponent();
    modal.InnerComponent.instance = content;
    // The default answer. A test replaces it for a single call with mockReturnValueOnce, after
    // which the next reading yields these two rates again.
    getCurrPair.mockImplementation(() => of([rate('840', '82.1427'), rate('392', '0.5282')]));
    strip = new CurrencyExchangeRateMobileComponent(
      { getCurrPair } as unknown as CurrencyExchangeService,
      { getDictionary: () => of(currencies) } as unknown as DictionaryService,
      { showModal: () => modal } as unknown as IModalService,
      { navigateForward } as unknown as NavController,
      { has: () => of(true) } as unknown as PossibleStartsService,
    );
    // Called by hand, as `new` runs no lifecycle hooks.
    strip.ngOnInit();
  });

  it('names the currencies, and shows the main ones', () => {
    expect(strip.ExchangeRates.map(({ Currency, IsMain }) => [Currency, IsMain])).toEqual([
      ['USD', true],
      ['JPY', false],
    ]);
  });

  it('shows the last rates after a failure, and nothing when the bank names none', () => {
    // The order matters: the failure comes first, while the two rates from the setup are still
    // there to be kept. The null answer then empties the list.
    for (const [answer, count] of [
      [throwError(() => new Error('offline')), 2],
      [of(null), 0],
    ] as const) {
      getCurrPair.mockReturnValueOnce(answer);
      strip.load();
      expect(strip.ExchangeRates).toHaveLength(count);
    }
  });

  it('keeps the open table up to date, until it is closed', () => {
    strip.toggleSettings();
    expect([content.rates.length, modal.open.mock.calls.length]).toEqual([2, 1]);
    getCurrPair.mockReturnValueOnce(of([rate('840', '83')]));
    strip.load();
    expect(content.rates.map(({ CourseBuy }) => CourseBuy)).toEqual(['83']);
    modal.onClose.next();
    // This reading gets the default answer with two rates, so a table that still has one shows
    // that it no longer follows the strip.
    strip.load();
    expect(content.rates).toHaveLength(1);
  });

  it('leads from the table to an exchange', () => {
    strip.toggleSettings();
    // The click runs through `submit` into the strip's handler synchronously, so both mocks have
    // been called by the next line.
    content.btnExchangeClicked();
    expect(modal.close).toHaveBeenCalledOnce();
    expect(navigateForward).toHaveBeenCalledWith('/cabinet/currency-exchange/create');
  });
});
