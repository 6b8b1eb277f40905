/** The dates picked in a calendar so far. */
export class DateCalendarModel {
  constructor(
    public dates: Date[] = [],
    /** How many dates make a result: 1 for a day, 2 for a period. */
    public countDate = 0,
  ) {}

  static recreateModel({ dates, countDate }: DateCalendarModel): DateCalendarModel {
    return new DateCalendarModel(
      dates.map((date) => new Date(date)),
      countDate,
    );
  }

  isDouble(): boolean {
    return this.countDate === 2;
  }

  /** Nothing until all dates are picked. */
  toResult(): Date[] | null {
    return this.dates?.length === this.countDate ? this.dates : null;
  }

  sortDateMoment(): void {
    this.dates.sort((first, second) => first.getTime() - second.getTime());
  }
}
