/** Whether a limit applies to one card or to all cards of the account. */
export enum CardLimitType {
  Card = 0,
  Account = 1,
}

/** The server's codes of the limits: the kind of operations, and whether it applies to the card or to the account. */
export enum CardLimitFilter {
  AllCashUsagesCard = 'AllCashUsagesCard',
  AllRetailUsagesCard = 'AllRetailUsagesCard',
  AllCashUsagesTopContract = 'AllCashUsagesTopContract',
  AllB2CUsagesTopContract = 'AllB2CUsagesTopContract',
  AllB2CUsagesCard = 'AllB2CUsagesCard',
}

/** The server's codes of the periods. The last one is no period but the name of a temporary limit of a virtual card. */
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
