/*
 * Groups the cells of one calendar row, in the order given.
 */
import { DayViewModel } from './day.view-model';

export class WeekViewModel {
  constructor(public readonly Days: DayViewModel[] = []) {}
}
