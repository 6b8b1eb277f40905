import { DateRangeModel } from 'corvane/core/models/date-range.model';

/** The filter of a list of letters. */
export class MailFilterModel {
  constructor(
    public DateRange?: DateRangeModel,
    public Search?: string,
    /** The code of the type; the empty text stands for all. */
    public MailType?: string,
    /** The type chosen for the other direction, whose types differ. It applies again when the user returns to that list. */
    public InActiveMailType?: string,
    public Category?: string,
    public SubCategory?: string,
  ) {}
}
