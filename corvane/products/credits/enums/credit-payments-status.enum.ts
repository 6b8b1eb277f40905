/** The status of a payment in the schedule. "Partly" means that a part of it has been paid. */
export enum CreditPaymentsStatus {
  payed = 'payed',
  overdue = 'overdue',
  overduePartly = 'overduePartly',
  /** The next one. */
  current = 'current',
  currentPartly = 'currentPartly',
  future = 'future',
  futurePartly = 'futurePartly',
  all = 'all',
}

export const CreditPaymentsStatusCaption: Partial<Record<CreditPaymentsStatus, string>> = {
  payed: 'Оплачен',
  overdue: 'Просрочен',
  overduePartly: 'Просрочен',
  current: 'Текущий',
  currentPartly: 'Текущий',
  future: 'Будущий',
  futurePartly: 'Будущий',
};
