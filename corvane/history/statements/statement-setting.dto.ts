/** A setting of the bank for its statements, such as the longest period. */
export interface StatementSettingDto {
  name: string;
  value: string | string[];
}
