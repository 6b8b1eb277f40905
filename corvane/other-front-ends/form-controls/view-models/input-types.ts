/** The types of a text field. */
export enum InputTypes {
  text = 'text',
  number = 'number',
  password = 'password',
  tel = 'tel',
}
