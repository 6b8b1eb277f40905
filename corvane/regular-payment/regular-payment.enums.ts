/** How the amount of each payment is determined. */
export enum RegularPaymentType {
  /**
   * Starts at 1, so that a chosen kind is never falsy and checks such as "code && ..." work.
   */
  FIXED_SUM = 1,
  FIXED_ACC_BALANCE = 2,
  FIXED_PERCENT_ACC_BALANCE = 3,
  AMOUNT_ACC_BALANCE = 4,
  AMOUNT_OPENING_ACC_BALANCE = 5,
}

/**
 * The form builds its choices from these entries. Integer keys are listed in ascending order, so
 * the numbers of the enum decide the order on the screen.
 */
export const RegularPaymentTypeDescription: Record<RegularPaymentType, string> = {
  [RegularPaymentType.FIXED_SUM]: 'В размере фиксированной суммы',
  [RegularPaymentType.FIXED_ACC_BALANCE]: 'В сумме, превышающей фиксированный остаток по счёту',
  [RegularPaymentType.FIXED_PERCENT_ACC_BALANCE]: 'В размере % от суммы, превышающей фиксированный остаток по счёту',
  [RegularPaymentType.AMOUNT_ACC_BALANCE]: 'В сумме % от остатка на счёте (на момент совершения перевода)',
  [RegularPaymentType.AMOUNT_OPENING_ACC_BALANCE]: 'В сумме % от входящего остатка на счёте',
};

/** The bank stores these words, not codes. */
export enum Periodicity {
  DAILY = 'Ежедневно',
  WEEKLY = 'Еженедельно',
  MONTHLY = 'Ежемесячно',
}

/**
 * The numbers agree with day() of Day.js, where Sunday is 0, so a weekly schedule is compared
 * without conversion. Saturday and Sunday can't be chosen.
 */
export enum DayOfWeek {
  MONDAY = 1,
  TUESDAY = 2,
  WEDNESDAY = 3,
  THURSDAY = 4,
  FRIDAY = 5,
}

export const DayOfWeekDescription: Record<DayOfWeek, string> = {
  [DayOfWeek.MONDAY]: 'Понедельник',
  [DayOfWeek.TUESDAY]: 'Вторник',
  [DayOfWeek.WEDNESDAY]: 'Среда',
  [DayOfWeek.THURSDAY]: 'Четверг',
  [DayOfWeek.FRIDAY]: 'Пятница',
};

/**
 * These texts share the field periodMonth with plain numbers such as "25", so they have to be
 * compared before the value is converted to a number.
 */
export enum PeriodicityDay {
  FISRT_WORKING_MONTH_DAY = 'Первый рабочий день месяца',
  LAST_WORKING_MONTH_DAY = 'Последний рабочий день месяца',
}

const { AMOUNT_ACC_BALANCE, AMOUNT_OPENING_ACC_BALANCE, FIXED_PERCENT_ACC_BALANCE } = RegularPaymentType;

/** A percentage of the balance needs no sum, unless a fixed rest has to stay on the account. */
export const hasAmount = (type?: RegularPaymentType) => type !== AMOUNT_ACC_BALANCE && type !== AMOUNT_OPENING_ACC_BALANCE;
/**
 * Kinds 1 and 2 need a sum, 3 needs both, 4 and 5 need a percentage. Without a kind the answer is
 * a sum and no percentage.
 */
export const hasPercent = (type?: RegularPaymentType) => !hasAmount(type) || type === FIXED_PERCENT_ACC_BALANCE;
