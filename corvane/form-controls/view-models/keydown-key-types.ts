/** The codes of the keys that work in a list of suggestions. */
export enum KeydownKeyTypes {
  Tab = 9,
  Enter = 13,
  ArrowUp = 38,
  ArrowDown = 40,
}
