import { Type } from '@angular/core';

export type CounterpartyListName = 'contragents' | 'beneficiary';

export interface CounterpartyList {
  name: CounterpartyListName;
  title: string;
  load: () => Promise<Type<unknown>>;
}

/** Whom the company pays. */
export const counterpartyLists: CounterpartyList[] = [
  {
    name: 'contragents',
    title: 'Контрагенты',
    load: () =>
      import('src/app.mobile/custom.module/contragent/list/contragent-list.component').then(
        ({ ContragentListComponent }) => ContragentListComponent,
      ),
  },
  {
    name: 'beneficiary',
    title: 'Бенефициары',
    load: () =>
      import('src/app.mobile/custom.module/beneficiary/beneficiaries-list.component').then(
        ({ BeneficiariesListComponent }) => BeneficiariesListComponent,
      ),
  },
];
