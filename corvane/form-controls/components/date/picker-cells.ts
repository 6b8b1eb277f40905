import { PickerDate, PickerMark } from './picker-date';

/** Whether a day belongs to the visible month or to one of its neighbours. */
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
  /** 0 when the week numbers are hidden. */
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
