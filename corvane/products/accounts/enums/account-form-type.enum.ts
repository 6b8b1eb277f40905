/** What kind of account a claim opens. */
export enum AccountFormType {
  RUB = 'rub',
  CURR = 'curr',
}
