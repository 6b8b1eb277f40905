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

  /** Takes the typed bounds that are dates and keep the period in order. In the other field the former date comes back. */
  onBlur(): void {
    const typedFrom = this.toDate(this.Form.getRawValue().from);
    const typedTo = this.toDate(this.Form.getRawValue().to);
    let { From: from, To: to } = this._period;
    if (typedFrom && (!to || !typedFrom.isAfter(to, 'day'))) from = typedFrom.toDate();
    if (typedTo && (!from || !typedTo.isBefore(from, 'day'))) to = typedTo.toDate();

    const period = new DateRangeModel({ from, to });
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

  private toDate(text: string): dayjs.Dayjs | undefined {
    const date = dayjs(text, this._format, true);
    return date.isValid() ? date : undefined;
  }
}
