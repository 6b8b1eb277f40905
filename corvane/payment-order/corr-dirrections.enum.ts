/** Whom a transfer reaches, and by what. */
export enum CorrDirrections {
  AnotherBank = 'AnotherBank',
  Account = 'Account',
  Card = 'Card',
  Phone = 'Phone',
  ToCardAnotherBank = 'ToCardAnotherBank',
}
