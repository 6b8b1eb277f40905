/** What a movement of a deposit's money is. */
export enum DepositOperationTypes {
  /** Money that the company has put in. */
  ENROLLMENT = 'ENROLLMENT',
  /** Interest that the bank has paid. */
  REPAYMENT = 'REPAYMENT',
  /** Money that the company has taken out. */
  WITHDRAWAL = 'WITHDRAWAL',
  UNKNOWN = 'UNKNOWN',
}

export interface DepositOperationDto {
  date: string;
  type?: DepositOperationTypes;
  amount: number | string;
}
