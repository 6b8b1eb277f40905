/** The kinds of accounts that a claim can open. */
export enum AccountFormType {
  RUB = 'rub',
  CURR = 'curr',
}
