/** The server's dictionaries. The values are the names that the server uses. */
export enum DictionaryTypes {
  country = 'country',
  currency = 'currency',
  card_payment_sys = 'card_payment_sys',
  card_category = 'card_category',
  acquiring_request_type = 'acquiring_request_type',
  request_type = 'request_type',
  request_delivery_type = 'request_delivery_type',
  request_delivery_time = 'request_delivery_time',
  ru_rko_nds_type = 'ru_rko_nds_type',
  recipient_info = 'recipient_info',
  identity_document = 'identity_document',
  cash_denomination = 'cash_denomination',
  notary_old = 'notary_old',
  banks_int = 'banks_int',
  /** The purpose of a payment abroad, as a code of the currency control. */
  curr_oper_code = 'curr_oper_code',
  kbk = 'kbk',
  /** Who pays the fees of the banks through which a payment goes. */
  curr_commission_type = 'curr_commission_type',
  curr_urgent_type = 'curr_urgent_type',
  /** For the salary project: the cards for employees, and the kinds of income for the bank and for the tax office. */
  salary_card_type = 'salary_card_type',
  salary_income = 'salary_income',
  ndfl_income = 'ndfl_income',
  /** The documents that allow a foreigner to stay in the country. */
  right_of_stay = 'right_of_stay',
  region = 'region',
}
