import { FormControl, FormGroup } from '@angular/forms';
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { Subject } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';

dayjs.extend(customParseFormat);

/** The two fields of the period picker in which the user may type the bounds. */
export class DateRangeFormViewModel {
  readonly Form = new FormGroup({
    from: new FormControl('', { nonNullable: true }),
    to: new FormControl('', { nonNullable: true }),
  });
  FromDate = '';
  ToDate = '';
  /** Emits the period each time the user leaves a field, even when it hasn't changed. */
  readonly OnChange = new Subject<DateRangeModel>();
  private _period = new DateRangeModel();

  constructor(private readonly _format: string) {}

  setData(period: DateRangeModel, emit = true): void {
    this._period = period;
    this.FromDate = this.toText(period.From);
    this.ToDate = this.toText(period.To);
    this.Form.setValue({ from: this.FromDate, to: this.ToDate }, { emitEvent: emit });
  }

  /**
   * Takes the typed dates. A first day after the last one waits for a new last day; a last day before the first one swaps the two, as taps
   * do. A text that is no date gives way to the former one.
   */
  onBlur(): void {
    const { from: fromText, to: toText } = this.Form.getRawValue();
    const typedFrom = fromText === this.FromDate ? undefined : this.toDate(fromText);
    const typedTo = toText === this.ToDate ? undefined : this.toDate(toText);
    const from = typedFrom ?? this._period.From;
    const to = typedTo ?? this._period.To;
    const isReversed = from && to && dayjs(from).isAfter(to, 'day');

    let period = new DateRangeModel({ from, to });
    if (isReversed) period = new DateRangeModel(typedTo ? { from: to, to: from } : { from });
    this.setData(period);
    this.OnChange.next(period);
  }

  setReadonly(readonly?: boolean): void {
    if (readonly === true) this.Form.disable();
    else this.Form.enable();
  }

  private toText(date?: Date): string {
    return date ? dayjs(date).format(this._format) : '';
  }

  private toDate(text: string): Date | undefined {
    const date = dayjs(text, this._format, true);
    return date.isValid() ? date.toDate() : undefined;
  }
}
