/** On what an employee's right to sign rests. */
export enum EmployeeSignCodeEnum {
  /** The charter: the company's head. */
  VLM_CHARTER_SIGN = 'VLM_CHARTER_SIGN',
  /** An order of the company's head. */
  VLM_ORDER_SIGN = 'VLM_ORDER_SIGN',
}
