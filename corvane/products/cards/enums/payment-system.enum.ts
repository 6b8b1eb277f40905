/**
 * The payment systems; `getCardActions` compares a card's system with these exact strings.
 */
export enum PaymentSystem {
  MasterCard = 'MasterCard',
  Mir = 'Mir',
  Visa = 'VISA',
}
