/** The kinds of VAT that the code has to know by name. The numbers in the codes aren't the rates. */
export enum NdsTypesUniqueCodes {
  INDIVIDUAL_NDS = '10',
  WITHOUT_NDS = '20',
  INCLUDE_NDS_IN_AMOUNT_10 = '30',
  INCLUDE_NDS_IN_AMOUNT_18 = '40',
  INCLUDE_NDS_IN_AMOUNT_20 = '50',
  NDS_FROM_TAX_AGENT = '60',
  INCLUDE_NDS_IN_AMOUNT_5 = '55',
  INCLUDE_NDS_IN_AMOUNT_7 = '77',
  INCLUDE_NDS_IN_AMOUNT_22 = '70',
}
