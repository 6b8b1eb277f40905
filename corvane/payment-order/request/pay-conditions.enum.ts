/** Whether the payer has to accept the request first. */
export enum PayConditions {
  withoutAcceptance = 1,
  withAcceptance = 2,
}
