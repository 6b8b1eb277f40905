/*
 * Checks that each directory can be switched off without taking the other one along. The options
 * are set first, then the real routes are mounted and asked whether the two pages for new entries
 * exist.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { contragentsRoutes } from './contragents.routes';

describe('the directories of counterparties and of payees abroad', () => {
  keepOptions(ContragentModuleOptions.Instance, BeneficiaryModuleOptions.Instance);

  // Each row holds a title, the options of both modules and the expected answers, counterparties
  // first: enabled false and true must give [false, true].
  it.each([
    ['both, unless the bank says otherwise', {}, {}, [true, true]],
    ['none of counterparties', { enabled: false }, { enabled: true }, [false, true]],
    ['none of payees abroad', {}, { enabled: false }, [true, false]],
  ])('are there: %s', async (_, contragents, beneficiaries, expected) => {
    ContragentModuleOptions.setOptions(contragents);
    BeneficiaryModuleOptions.setOptions(beneficiaries);
    // Mounted below the same path as in the app, since the page addresses are looked up from the
    // root.
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: 'cabinet/contragents', children: contragentsRoutes }])] });
    const pages = TestBed.inject(ExistingPagesService);
    expect([await pages.has(pageAddresses.newContragent), await pages.has(pageAddresses.newBeneficiary)]).toEqual(expected);
  });
});
