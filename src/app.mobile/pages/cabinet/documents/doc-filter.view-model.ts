import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocFilter } from './doc-filter.model';

/** The filter of the operations, except the accounts, which are chosen beside it. */
export class DocFilterViewModel extends FormBaseViewModel<DocFilter, 'title' | 'period' | 'from' | 'to' | 'operation'> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const amount = { required: false, showFastButton: false, placeholder: '0,00' };
    return [
      new TextFormControlViewModel('title', '', { required: false, label: 'Контрагент, ИНН или назначение', maxLength: 100 }),
      new DateRangeFormControlViewModel('period', null, {
        required: false,
        label: 'Период',
        placeholder: 'Последний месяц',
        modalMode: true,
        maxDate: getBankNow,
      }),
      new AmountFormControlViewModel('from', null, { ...amount, label: 'Сумма от' }),
      new AmountFormControlViewModel('to', null, { ...amount, label: 'Сумма до' }),
      new HiddenFormControlViewModel('operation', undefined),
    ];
  }

  override fromModel({ amount, operation, period, title }: DocFilter = {}): void {
    this.setFormValue('title', title ?? '');
    this.setFormValue('period', period ?? null);
    this.setFormValue('from', amount?.from || null);
    this.setFormValue('to', amount?.to || null);
    this.setFormValue('operation', operation);
  }

  override updateModel(filter: DocFilter): void {
    filter.title = (this.getFormValue('title') as string | undefined)?.trim() || undefined;
    filter.period = this.getFormValue('period') ?? undefined;
    filter.amount = { from: Number(this.getFormValue('from')) || undefined, to: Number(this.getFormValue('to')) || undefined };
    filter.operation = (this.getFormValue('operation') as DocumentTypes | null) ?? undefined;
  }
}
