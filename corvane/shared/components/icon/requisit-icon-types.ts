/** The subject of a row of requisites. */
export enum RequisitIconTypes {
  Info = 1,
  Number = 2,
  Acc = 3,
  Money = 4,
  Bank = 5,
  Commission = 6,
  Phone = 7,
  Card = 8,
  DepositClose = 9,
  DepositOpen = 10,
  DepositPeriod = 11,
  CommissionInfo = 12,
}
