/** The key codes that a list of suggestions reads. */
export enum KeydownKeyTypes {
  Tab = 9,
  Enter = 13,
  ArrowUp = 38,
  ArrowDown = 40,
}
