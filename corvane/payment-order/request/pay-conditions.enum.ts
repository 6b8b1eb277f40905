/** Whether the payer's bank asks the payer first. */
export enum PayConditions {
  withoutAcceptance = 1,
  withAcceptance = 2,
}
