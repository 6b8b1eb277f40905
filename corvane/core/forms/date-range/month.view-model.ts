/*
 * Lays a month out in rows of seven cells, then passes the limits and the chosen period on to the
 * cells, which mark themselves.
 */
import dayjs from 'dayjs';

import { CalendarState, DayViewModel } from './day.view-model';
import { WeekViewModel } from './week.view-model';

/** One month of the calendar, in whole weeks; the cells of its neighbours are blank. */
export class MonthViewModel {
  Title = '';
  Month?: Date;
  Weeks: WeekViewModel[] = [];

  constructor(month?: Date, state?: CalendarState) {
    if (month) this.initialize(month, state);
  }

  initialize(month: Date, state?: CalendarState): void {
    this.Month = month;
    this.Title = dayjs(month).format('MMMM YYYY');
    this.Weeks = [];
    const end = dayjs(month).endOf('month');
    // The first week may begin in the month before. With weeks from Monday, December 2024 starts
    // on a Sunday, so its first row begins on 25 November.
    for (let week = dayjs(month).startOf('month').startOf('week'); !week.isAfter(end); week = week.add(1, 'week')) {
      const days = Array.from({ length: 7 }, (_, index) => week.add(index, 'day'));
      // A cell outside the month gets no day, and updateModel leaves it unmarked.
      this.Weeks.push(new WeekViewModel(days.map((day) => new DayViewModel(day.isSame(end, 'month') ? day.toDate() : undefined))));
    }
    if (state) this.updateModel(state);
  }

  updateModel(state: CalendarState): void {
    for (const { Days } of this.Weeks) for (const day of Days) day.updateModel(state);
  }
}
