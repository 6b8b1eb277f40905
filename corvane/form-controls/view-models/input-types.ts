/** What a text input takes. */
export enum InputTypes {
  text = 'text',
  number = 'number',
  password = 'password',
  tel = 'tel',
}
