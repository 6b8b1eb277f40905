/** The services that a company with acquiring may order, by the codes of the service switches. */
export enum MerchantAcquiringAvailableServiceEnum {
  Contract = 'MERCHANT_ACQUIRING/MERCHANT_ACQUIRING_CONTRACT',
  AdditionalTerminal = 'MERCHANT_ACQUIRING/ACQUIRING_ADDITIONAL_TERMINAL',
  /** The bank takes its equipment back. */
  Demolition = 'MERCHANT_ACQUIRING/ACQUIRING_DEMOLITION',
  DailyPayment = 'MERCHANT_ACQUIRING/ACQUIRING_DAILY_PAYMENT',
  ChangeAddress = 'MERCHANT_ACQUIRING/ACQUIRING_CHANGE_ADDRESS',
  ChangeDetails = 'MERCHANT_ACQUIRING/ACQUIRING_CHANGE_DETAILS',
  ChangeEmail = 'MERCHANT_ACQUIRING/ACQUIRING_CHANGE_EMAIL',
  ChangeOutletName = 'MERCHANT_ACQUIRING/ACQUIRING_CHANGE_TSP_NAME',
  ChangeWorkingMode = 'MERCHANT_ACQUIRING/ACQUIRING_CHANGE_WORKING_MODE',
}
