/*
 * Keeps a list of receipts and narrows it by type and search text as the user changes the filter
 * form. Loading sorts the receipts, prepares one search text for each and filters at once; later
 * form changes repeat only the filtering. The result is kept both as a flag on each receipt and as
 * a separate list of the visible ones. The subscription to the form lasts until the filter's own
 * stop signal.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { CurrencyNoticeModel } from './currency-notice.model';

class ReceiptsFilterModel {
  /** Empty for all types. */
  ReceiptsType = '';
  Search = '';
}

class ReceiptsFilterFormViewModel extends FormBaseViewModel<ReceiptsFilterModel, keyof ReceiptsFilterModel> {
  constructor() {
    super(() => new ReceiptsFilterModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const items = [
      new SelectItemModel('', 'Все'),
      new SelectItemModel(DocumentTypes.receipt_non_residents, 'В рублях от нерезидентов'),
      new SelectItemModel(DocumentTypes.transfer_to_transit, 'На транзитные счета'),
    ];
    return [
      new SelectFormControlViewModel('ReceiptsType', '', items, { label: 'Поступления' }),
      new TextFormControlViewModel('Search', '', {
        required: false,
        maxLength: 30,
        showLabel: false,
        placeholder: 'Номер или сумма',
        withClear: true,
      }),
    ];
  }

  override updateModel(model: ReceiptsFilterModel): void {
    // The form may give no value, while the model promises strings, so a missing one becomes the
    // empty string.
    model.ReceiptsType = this.getFormValue('ReceiptsType') ?? '';
    model.Search = this.getFormValue('Search') ?? '';
  }
}

/** The receipts from abroad, in rubles and on the transit accounts. The latest come first. */
export class ReceiptsListViewModel {
  readonly Filter = new ReceiptsFilterFormViewModel();
  Items: CurrencyNoticeModel[] = [];
  VisibleItems: CurrencyNoticeModel[] = [];
  NoResults = false;
  Initialized = false;

  /** The texts to search, normalised only once, as there may be thousands of receipts. */
  private readonly _texts = new Map<CurrencyNoticeModel, string>();

  constructor() {
    this.Filter.formValueChanges()
      .pipe(takeUntil(this.Filter.takeUntil$))
      .subscribe(() => this.filtering());
  }

  initialize(items: CurrencyNoticeModel[]): void {
    // Sorts the caller's array in place and keeps it. A receipt without a date counts as 0 and so
    // goes to the end.
    this.Items = items.sort((one, other) => Number(other.ReceiptDate ?? 0) - Number(one.ReceiptDate ?? 0));
    this._texts.clear();
    for (const item of items) {
      // The amount is there twice, plain and with separators, so it can be found in either form.
      // The line breaks keep neighbours apart: without them an account ending in 81 and the amount
      // 500 would wrongly match 815.
      const texts = [item.DocNumber, item.CorrName, item.AccNumber, item.Amount, numberSeparator(item.Amount)];
      this._texts.set(item, texts.map(normalizeQuery).join('\n'));
    }
    this.filtering();
    this.Initialized = true;
  }

  filtering(): void {
    const { ReceiptsType, Search } = this.Filter.toModel();
    const query = normalizeQuery(Search);
    // A receipt without a prepared text stays hidden whatever the query, so Items must be filled
    // through initialize.
    for (const item of this.Items)
      item.Visible = !!this._texts.get(item)?.includes(query) && (!ReceiptsType || item.DocType === ReceiptsType);
    this.VisibleItems = this.Items.filter(({ Visible }) => Visible);
    // Stays false for a list that is empty from the start, which tells "nothing found" from "no
    // receipts at all".
    this.NoResults = this.Items.length > 0 && !this.VisibleItems.length;
  }

  unsubscribeFromChanges(): void {
    this.Filter.unsubscribeFromChanges();
  }
}
