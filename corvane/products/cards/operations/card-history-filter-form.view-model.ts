import { DateRangeModel } from 'corvane/core/models/date-range.model';

/** The filter of a card's history. */
export interface CardHistoryFilter {
  Page: number;
  DateRange?: DateRangeModel | null;
  /** "D" for debits, "C" for credits; both if empty. */
  OperationType?: string;
  Search?: string;
}

export class CardHistoryFilterFormViewModel implements CardHistoryFilter {
  Page = 1;
  DateRange?: DateRangeModel | null;
  OperationType?: string;
  Search?: string;
}
