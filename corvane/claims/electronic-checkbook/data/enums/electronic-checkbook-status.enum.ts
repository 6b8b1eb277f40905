/** How the electronic checkbook of an account stands. */
export enum ElectronicCheckbookStatus {
  NOT_ACTIVATED = 0,
  ACTIVATED = 1,
  STOPPED = 2,
}
