/** The state of an account's electronic checkbook. */
export enum ElectronicCheckbookStatus {
  NOT_ACTIVATED = 0,
  ACTIVATED = 1,
  STOPPED = 2,
}
