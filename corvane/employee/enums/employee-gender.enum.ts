/**
 * Names the genders in Russian, ready to show as text.
 */
export enum EmployeeGender {
  MAN = 'Мужской',
  WOMAN = 'Женский',
}
