/** What the bank says of its statements, such as how many days one may hold. */
export interface StatementSettingDto {
  name: string;
  value: string[];
}
