/*
 * Builds a form with two selects and two amount fields and copies their values into a filter
 * object. The constructor sets the form up at once, `getControls` supplies the fields, and
 * `updateModel` writes what they hold into the four properties picked from `SbpRequestFilter`. The
 * captions of the QR statuses come from a shared dictionary, while those of the claims are listed
 * here.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { SbpRequestFilter } from 'corvane/sbp-b2b/data/sbp-filters';
import { qrStatusCaptions } from './sbp-qr-status.enum';

type Filter = Pick<SbpRequestFilter, 'status' | 'qrStatus' | 'amountFrom' | 'amountTo'>;

/**
 * `new` is a reserved word and can't name a variable, so it is renamed to `draft` here.
 */
const { decline, end, in_progress, new: draft, revoked } = DocumentStatuses;
const claimStatuses = [
  new SelectItemModel(draft, 'Новая'),
  new SelectItemModel(in_progress, 'В обработке'),
  new SelectItemModel(end, 'Исполнена'),
  new SelectItemModel(decline, 'Отклонена банком'),
  new SelectItemModel(revoked, 'Отозвана'),
];

/** The filter of the claims or of the QR codes. */
export class SbpRequestsFilterViewModel extends FormBaseViewModel<Filter, 'SelectStatus' | 'SelectQrStatus' | 'AmountFrom' | 'AmountTo'> {
  constructor() {
    super(() => ({}));
    // The fields depend on no loaded data, so the form can be set up in the constructor.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // Each pair of the dictionary becomes an item in the same order, the first one being `new
    // SelectItemModel('ACTIVE', 'Действует')`.
    const qrStatuses = Object.entries(qrStatusCaptions).map(([status, caption]) => new SelectItemModel(status, caption));
    const choice = { required: false, label: 'Статус', isAllowClear: true };
    const amount = { required: false, showFastButton: false };
    return [
      new SelectFormControlViewModel('SelectStatus', null, claimStatuses, choice),
      new SelectFormControlViewModel('SelectQrStatus', null, qrStatuses, choice),
      new AmountFormControlViewModel('AmountFrom', null, { ...amount, label: 'От' }),
      new AmountFormControlViewModel('AmountTo', null, { ...amount, label: 'До' }),
    ];
  }

  override updateModel(filter: Filter): void {
    // Each property is assigned whether or not its field is filled, so clearing a field also
    // replaces the value that the filter held before.
    filter.status = this.getFormValue('SelectStatus');
    filter.qrStatus = this.getFormValue('SelectQrStatus');
    filter.amountFrom = this.getFormValue('AmountFrom');
    filter.amountTo = this.getFormValue('AmountTo');
  }
}
