import { DateRangeModel } from 'corvane/core/models/date-range.model';

/** What of a card's history the user wants to see. */
export interface CardHistoryFilter {
  Page: number;
  DateRange?: DateRangeModel | null;
  /** "D" or "C"; both without one. */
  OperationType?: string;
  Search?: string;
}

export class CardHistoryFilterFormViewModel implements CardHistoryFilter {
  Page = 1;
  DateRange?: DateRangeModel | null;
  OperationType?: string;
  Search?: string;
}
