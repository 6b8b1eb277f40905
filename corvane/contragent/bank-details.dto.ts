/** The name of the public list with the bank's own details. */
export const bankDetailsList = 'bank_details';

/** The bank's details for payers abroad. */
export interface BankInternationalDetails {
  interFullName: string;
  interAddress: string;
}
