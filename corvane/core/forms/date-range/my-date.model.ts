/** A day as the calendar's lists take it; months count from 1. */
export class MyDateModel {
  year?: number;
  month?: number;
  day?: number;
  private _rawDate: Date | string | null = null;

  constructor(date?: Date | string | null) {
    this.setDate(date);
  }

  get rawDate(): Date | string | null {
    return this._rawDate;
  }

  /** Takes a date or a text "2025-01-08". */
  setDate(date?: Date | string | null): void {
    if (!date) return;
    this._rawDate = date;
    if (date instanceof Date) {
      this.setDay(date.getFullYear(), date.getMonth() + 1, date.getDate());
      return;
    }
    const parts = /(\d{4})-(\d{2})-(\d{2})/.exec(date);
    if (parts) this.setDay(Number(parts[1]), Number(parts[2]), Number(parts[3]));
  }

  private setDay(year: number, month: number, day: number): void {
    this.year = year;
    this.month = month;
    this.day = day;
  }
}
