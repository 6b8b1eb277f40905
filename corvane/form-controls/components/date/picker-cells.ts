import { PickerDate, PickerMark } from './picker-date';

/** To which month a day cell belongs, seen from the month on show. */
export enum CellMonth {
  prevMonthId = 1,
  currMonthId = 2,
  nextMonthId = 3,
}

export interface PickerDayCell {
  dateObj: PickerDate;
  cmo: CellMonth;
  currDay: boolean;
  disabled: boolean;
  highlight: boolean;
  markedDate: PickerMark;
}

export interface PickerWeek {
  week: PickerDayCell[];
  /** 0 while the numbers of the weeks are off. */
  weekNbr: number;
}

export interface PickerMonthCell {
  nbr: number;
  name: string;
  currMonth: boolean;
  selected: boolean;
  disabled: boolean;
}

export interface PickerYearCell {
  year: number;
  currYear: boolean;
  selected: boolean;
  disabled: boolean;
}
