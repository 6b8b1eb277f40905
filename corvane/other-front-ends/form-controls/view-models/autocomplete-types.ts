/** The values of an input's autocomplete attribute. */
export enum AutocompleteTypes {
  on = 'on',
  newPassword = 'new-password',
  /** The phone offers the code that it received by SMS. */
  oneTimeCode = 'one-time-code',
}
