import { DateRangeModel } from 'corvane/core/models/date-range.model';

/** What the list of letters is narrowed down to. */
export class MailFilterModel {
  constructor(
    public DateRange?: DateRangeModel,
    public Search?: string,
    /** The code of the type; the empty text stands for all. */
    public MailType?: string,
    /** The one chosen for the other direction, which has types of its own: it comes back with that list. */
    public InActiveMailType?: string,
    public Category?: string,
    public SubCategory?: string,
  ) {}
}
