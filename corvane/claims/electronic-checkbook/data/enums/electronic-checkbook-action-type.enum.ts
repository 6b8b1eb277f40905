/** Whether a claim connects or disconnects an account's electronic checkbook. */
export enum ElectronicCheckbookActionType {
  DELETE = '0',
  CREATE = '1',
}
