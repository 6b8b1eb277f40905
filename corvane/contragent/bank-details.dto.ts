/** The name of the public list that holds the bank's own details. */
export const bankDetailsList = 'bank_details';

/** The bank as a payer abroad has to name it. */
export interface BankInternationalDetails {
  interFullName: string;
  interAddress: string;
}
