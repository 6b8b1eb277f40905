import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HistoryPrintFormViewModel } from 'corvane/statement/print/history-print-form.view-model';

/** On a desktop the calendar opens beside its field, as a window would hide the accounts. */
export class HistoryPrintFormWebViewModel extends HistoryPrintFormViewModel {
  override getControls(): FormControlViewModel[] {
    const controls = super.getControls();
    for (const control of controls) if (control instanceof DateRangeFormControlViewModel) control.ModalMode = false;
    return controls;
  }
}
