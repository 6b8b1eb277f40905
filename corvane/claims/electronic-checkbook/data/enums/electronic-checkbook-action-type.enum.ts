/** What a claim asks for the electronic checkbook of an account. */
export enum ElectronicCheckbookActionType {
  DELETE = '0',
  CREATE = '1',
}
