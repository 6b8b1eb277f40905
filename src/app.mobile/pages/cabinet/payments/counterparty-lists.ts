/*
 * Holds the table of payee directories from which the payments page builds its choice. Each entry
 * joins a condition, read when it is called, with a dynamic import, so the code of a list is
 * fetched only when load runs.
 */
import { Type } from '@angular/core';

import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';

export type CounterpartyListName = 'contragents' | 'beneficiary';

export interface CounterpartyList {
  name: CounterpartyListName;
  title: string;
  /** Whether the bank has this directory. */
  isEnabled: () => boolean;
  load: () => Promise<Type<unknown>>;
}

/** The directories of the company's payees. */
export const counterpartyLists: CounterpartyList[] = [
  {
    name: 'contragents',
    title: 'Контрагенты',
    // Only an explicit false turns the directory off: an undefined option counts as enabled.
    isEnabled: () => ContragentModuleOptions.Instance.Enabled !== false,
    load: () =>
      import('src/app.mobile/custom.module/contragent/list/contragent-list.component').then(
        ({ ContragentListComponent }) => ContragentListComponent,
      ),
  },
  {
    name: 'beneficiary',
    title: 'Бенефициары',
    isEnabled: () => BeneficiaryModuleOptions.Instance.Enabled !== false,
    load: () =>
      import('src/app.mobile/custom.module/beneficiary/beneficiaries-list.component').then(
        ({ BeneficiariesListComponent }) => BeneficiariesListComponent,
      ),
  },
];
