/*
 * Connects the filter of the claims' history with its two controls, a period and a status. The
 * constructor builds the controls at once, fromModel shows a given filter in them, and updateModel
 * reads the period back.
 */
import { ApprovedCreditHistoryFilterFormModel } from 'corvane/approved-credit/data/approved-credit-history-filter-form.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/**
 * A function, so that each form gets an item of its own. Its null value stands for no restriction.
 */
const allStatuses = () => new SelectItemModel(null, 'Все статусы');

export class ApprovedCreditHistoryFilterFormViewModel extends FormBaseViewModel<
  ApprovedCreditHistoryFilterFormModel,
  'DateRange' | 'SelectDocumentStatus'
> {
  constructor() {
    super(() => new ApprovedCreditHistoryFilterFormModel());
    this.initialize();
  }

  /**
   * The status list starts with the item for all statuses alone, and null selects it from the
   * beginning.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new DateRangeFormControlViewModel('DateRange', () => DateRangeModel.getLastMonth(), {
        label: 'Дата операции',
        showLabel: false,
        modalMode: true,
        autoApply: false,
        maxDate: getBankNow,
      }),
      new SelectFormControlViewModel('SelectDocumentStatus', null, [allStatuses()], { placeholder: 'Статус заявления' }),
    ];
  }

  override fromModel({ DateRange, DocStatus }: ApprovedCreditHistoryFilterFormModel): void {
    // A filter without a status has undefined here, and it is turned into null to match the value
    // of the item for all statuses.
    this.setFormValue('SelectDocumentStatus', DocStatus ?? null);
    this.setFormValue('DateRange', DateRange);
  }

  override updateModel(filter: ApprovedCreditHistoryFilterFormModel): void {
    // The status stays in the form, in line with the model's toDto, which sends only the period.
    filter.DateRange = this.getFormValue('DateRange');
  }
}
