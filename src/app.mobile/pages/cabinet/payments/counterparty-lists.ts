import { Type } from '@angular/core';

export type CounterpartyListName = 'contragents' | 'beneficiary';

export interface CounterpartyList {
  name: CounterpartyListName;
  title: string;
  component?: Type<unknown>;
}

/** Whom the company pays. A list comes with its component. */
export const counterpartyLists: CounterpartyList[] = [
  { name: 'contragents', title: 'Контрагенты' },
  { name: 'beneficiary', title: 'Бенефициары' },
];
