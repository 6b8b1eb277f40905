/*
 * Checks that each listed page is found while its section is on and is gone once its switch is
 * off. The real `cabinetRoutes` are mounted below "cabinet" and ExistingPagesService is asked
 * about them, the same service with which the layout drops tabs that have no page.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { AppOptions } from 'corvane/app/app.options';
import { AtmModuleOptions } from 'corvane/atm/options/atm-module.options';
import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { CurrencyExchangeModuleOptions } from 'corvane/currency-exchange/currency-exchange-module.options';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { cabinetRoutes } from './cabinet.routes';
import { ExistingPagesService } from './existing-pages.service';
import { pageAddresses } from './page-addresses';

/** The pages that show whether their section is there, each with the bank's switch for it. */
const sections: [string, () => void][] = [
  [pageAddresses.newContragent, () => ContragentModuleOptions.setOptions({ enabled: false })],
  [pageAddresses.newBeneficiary, () => BeneficiaryModuleOptions.setOptions({ enabled: false })],
  [pageAddresses.offices, () => AtmModuleOptions.setOptions({ enable: false })],
  [pageAddresses.invoices, () => AppOptions.setOptions({ enableInvoices: false })],
  [pageAddresses.currencyControl, () => CurrencyControlModuleOptions.setOptions({ enabled: false })],
  [pageAddresses.currencyExchange, () => CurrencyExchangeModuleOptions.setOptions({ enabled: false })],
  [pageAddresses.cashByPaper, () => AppOptions.setOptions({ enableCashOrder: false })],
  [pageAddresses.cashPayIn, () => AppOptions.setOptions({ enableElectronicAnnouncement: false })],
  [pageAddresses.fasterPayments, () => SbpB2bOptions.setOptions({ enabled: false })],
  [pageAddresses.regularPayment, () => RegularPaymentModuleOptions.setOptions({ hideRegularPayments: true })],
];

describe('the sections that a bank can switch off', () => {
  // The switches are static state that outlives a test, so each options object changed by the
  // table is handed over here. A new row that uses another options class needs an entry too.
  keepOptions(
    ...[ContragentModuleOptions, BeneficiaryModuleOptions, AtmModuleOptions, AppOptions].map(({ Instance }) => Instance),
    ...[CurrencyControlModuleOptions, CurrencyExchangeModuleOptions].map(({ Instance }) => Instance),
    RegularPaymentModuleOptions.instance.regularPaymentOptions,
    SbpB2bOptions.Instance,
  );
  // Switched on explicitly, since the first check expects all ten pages, the one for faster
  // payments among them.
  beforeEach(() => SbpB2bOptions.setOptions({ enabled: true }));

  const find = (): Promise<string[]> => {
    // Each call builds a new router and a new service, so nothing they remember from before a
    // switch can affect the answer.
    TestBed.resetTestingModule().configureTestingModule({ providers: [provideRouter([{ path: 'cabinet', children: cabinetRoutes }])] });
    return TestBed.inject(ExistingPagesService).filter(
      sections.map(([page]) => page),
      (page) => page,
    );
  };

  it('are there unless it does, each for itself', async () => {
    const all = sections.map(([page]) => page);
    expect(await find()).toEqual(all);
    // The switches stay off from round to round, so the result must lose exactly one page at a
    // time from the front: index 0 leaves nine of the ten, index 9 leaves none. A switch that also
    // removed a later page would fail here.
    for (const [index, [, switchOff]] of sections.entries()) {
      switchOff();
      expect(await find()).toEqual(all.slice(index + 1));
    }
  });
});
