/** The types of operations with a deposit. */
export enum DepositOperationTypes {
  /** A top-up by the company. */
  ENROLLMENT = 'ENROLLMENT',
  /** A payment of interest by the bank. */
  REPAYMENT = 'REPAYMENT',
  /** A withdrawal by the company. */
  WITHDRAWAL = 'WITHDRAWAL',
  UNKNOWN = 'UNKNOWN',
}

export interface DepositOperationDto {
  date: string;
  type?: DepositOperationTypes;
  amount: number | string;
}
