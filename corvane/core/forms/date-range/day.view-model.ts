import dayjs from 'dayjs';

/** What a calendar's days are drawn from. */
export interface CalendarState {
  min?: Date | null;
  max?: Date | null;
  /** The chosen period, or the one under the finger. */
  from?: Date | null;
  to?: Date | null;
}

/** A cell of the calendar; without a day it is blank. */
export class DayViewModel {
  Disabled = false;
  StartDay = false;
  EndDay = false;
  Active = false;

  constructor(public readonly Day?: Date) {}

  updateModel({ min, max, from, to }: CalendarState): void {
    if (!this.Day) return;
    const day = dayjs(this.Day);
    this.Disabled = Boolean((min && day.isBefore(min, 'day')) || (max && day.isAfter(max, 'day')));
    this.StartDay = Boolean(from && day.isSame(from, 'day'));
    this.EndDay = Boolean(to && day.isSame(to, 'day'));
    this.Active = Boolean(from && to && !day.isBefore(from, 'day') && !day.isAfter(to, 'day'));
  }
}
