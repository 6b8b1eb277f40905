import { PickerDate } from './picker-date';

/** What the calendar writes into the form for a chosen day. */
export interface PickerDateModel {
  date: PickerDate;
  /** The start of the day; null for no date. */
  jsdate: Date | null;
  /** The day as the field shows it. */
  formatted: string;
  /** Seconds since 1970. */
  epoc: number;
}

/** The present text of the date field. */
export interface PickerInputFieldChange {
  value: string;
  dateFormat: string;
  /** The field holds a date. */
  valid: boolean;
}
