/** Goods, services, real estate and loans, as the state numbers operations: money for them belongs to a contract. */
export function needsContract(operCode?: string | null): boolean {
  return /^(1[0-3]|2[0-3]|3[05]|4[0-3])/.test(operCode ?? '');
}
