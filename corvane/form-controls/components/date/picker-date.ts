/** A day with months from 1. All three fields are 0 for no date. */
export interface PickerDate {
  year: number;
  month: number;
  day: number;
}

/** A range of days; both ends belong to it. */
export interface PickerDateRange {
  begin?: PickerDate;
  end?: PickerDate;
}

export interface PickerMark {
  marked: boolean;
  color: string;
}

/** Days that are marked with a dot of one colour. */
export interface PickerMarkedDates {
  dates: PickerDate[];
  color: string;
}

/** The visible month; month 0 and year 0 mean none. */
export interface PickerMonth {
  monthTxt: string;
  monthNbr: number;
  year: number;
}

export const emptyDate: Readonly<PickerDate> = { year: 0, month: 0, day: 0 };

/** The years that a calendar can reach. */
export enum Year {
  min = 1900,
  max = 2100,
}
