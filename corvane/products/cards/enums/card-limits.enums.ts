/** Whether a limit holds for one card or for all cards of the account. */
export enum CardLimitType {
  Card = 0,
  Account = 1,
}

/** What a limit restricts, and where. */
export enum CardLimitFilter {
  AllCashUsagesCard = 'AllCashUsagesCard',
  AllRetailUsagesCard = 'AllRetailUsagesCard',
  AllCashUsagesTopContract = 'AllCashUsagesTopContract',
  AllB2CUsagesTopContract = 'AllB2CUsagesTopContract',
  AllB2CUsagesCard = 'AllB2CUsagesCard',
}

/** The periods of the limits; the last one is the name of a record, whatever its period. */
export enum CardLimitKey {
  CashDay = 'CASH_DAY',
  CashMonth = 'CASH_MONTH',
  RetailDay = 'RETAIL_DAY_NEW',
  RetailMonth = 'RETAIL_MONTH_NEW',
  B2C = 'B2C_MONTH',
  AccountDay = 'ACCOUNT_DAY',
  AccountMonth = 'ACCOUNT_MONTH',
  VirtCardTemp = 'TEMP_LIMIT_VIRT_CARD',
}
