/** The types of accounts. `AccountModel.Type` is a text, so compare it with the value as text. */
export enum AccountTypes {
  PAYMENT = 0,
  TRADING = 1,
  CORRESPONDENT = 2,
  TRANSIT_CURRENCY = 11,
  SPECIAL_TRANSIT_CURRENCY = 12,
  DEPOSIT = 15,
  CREDIT = 16,
  SPECIAL_CARD = 19,
  CONVERSION = 20,
}
