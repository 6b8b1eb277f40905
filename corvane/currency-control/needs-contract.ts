/** Whether an operation needs a contract, by the state's codes: this is so for goods, services, real estate and loans. */
export function needsContract(operCode?: string | null): boolean {
  return /^(1[0-3]|2[0-3]|3[05]|4[0-3])/.test(operCode ?? '');
}
