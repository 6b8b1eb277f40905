/** The kinds of early repayment. */
export enum RepaymentTypes {
  full = 'full',
  partial_payment = 'partial_payment',
  partial_term = 'partial_term',
  partial_debt = 'partial_debt',
}

export const RepaymentTypesStr: Record<RepaymentTypes, string> = {
  full: 'Полное досрочное погашение',
  partial_payment: 'Частичное, платежи станут меньше',
  partial_term: 'Частичное, срок станет короче',
  partial_debt: 'Частичное, в счёт ближайших платежей',
};

/** The texts that tell the bank how a partial repayment changes the schedule. */
export const scheduleChanges: Partial<Record<RepaymentTypes, string>> = {
  [RepaymentTypes.partial_payment]: 'PAYMENT',
  [RepaymentTypes.partial_term]: 'TERM',
  [RepaymentTypes.partial_debt]: 'PRINCIPAL_DEBT',
};
