import { Type } from '@angular/core';

import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';

export type CounterpartyListName = 'contragents' | 'beneficiary';

export interface CounterpartyList {
  name: CounterpartyListName;
  title: string;
  /** The bank keeps such a directory. */
  isEnabled: () => boolean;
  load: () => Promise<Type<unknown>>;
}

/** Whom the company pays. */
export const counterpartyLists: CounterpartyList[] = [
  {
    name: 'contragents',
    title: 'Контрагенты',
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
