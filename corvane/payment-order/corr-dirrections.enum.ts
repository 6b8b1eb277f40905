/** How a transfer reaches its payee: by account, card or phone. */
export enum CorrDirrections {
  AnotherBank = 'AnotherBank',
  Account = 'Account',
  Card = 'Card',
  Phone = 'Phone',
  ToCardAnotherBank = 'ToCardAnotherBank',
}
