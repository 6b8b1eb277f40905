import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The kinds of registers. */
export type RegisterState = 'salary' | 'salary-order' | 'dismissal' | 'create-employee';

export const registerTypes = {
  salary: DocumentTypes.salary_reg_trans_money,
  'salary-order': DocumentTypes.salary_reg_trans_money_order,
  dismissal: DocumentTypes.salary_reg_dismissal,
  'create-employee': DocumentTypes.salary_employee_card_req,
} as const satisfies Record<RegisterState, DocumentTypes>;

/** Undefined for a type that isn't a register. */
export function getRegisterState(docType?: string): RegisterState | undefined {
  return (Object.keys(registerTypes) as RegisterState[]).find((state) => registerTypes[state] === docType);
}

/** How a register was created, by the server's `registryType`. */
export const CreateRegisterTypeDictionary = {
  register_1c: '4',
  register_employee_direct: '5',
  register_1c_direct: '6',
  register_employee: '7',
  register_1c_dos: '8',
  register_dismiss: '9',
} as const;

/** The ways to add employees to the salary project. */
export enum CreateEmployeeType {
  register = 'register',
  register_file = 'register_file',
  no_account = 'no_account',
  has_account = 'has_account',
  message = 'message',
  dismiss = 'dismiss',
  qr = 'qr',
}
