/** What a settlement account is for. */
export enum AccountSubTypes {
  Operating = 'Operating',
  Card = 'Card',
  Salary = 'Salary',
  TransitCurrency = 'TransitCurrency',
}
