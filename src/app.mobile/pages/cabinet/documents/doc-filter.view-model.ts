/*
 * Translates between a DocFilter and the controls of a mobile form. fromModel puts a filter into
 * the controls, and updateModel writes the entries back into the filter object that it is given,
 * with undefined for whatever sets no limit. Accounts are the special case: they go in as ids, and
 * on the way out they are looked up by id in the list last passed to setAccounts.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { DocFilter } from './doc-filter.model';

/** The filter of the operations. */
export class DocFilterViewModel extends FormBaseViewModel<DocFilter, 'title' | 'period' | 'from' | 'to' | 'operation' | 'products'> {
  /**
   * Must hold the same list as the control, as updateModel both looks up the chosen accounts here
   * and compares their number with its length. While it is empty, no account filter can result.
   */
  private _accounts: AccountModel[] = [];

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
      new MultiselectProductFormControlViewModel('products', [], [], {
        required: false,
        label: 'Счета',
        placeholder: 'Все счета',
        textChooseAllOptions: 'Все счета',
      }),
    ];
  }

  /** The chosen accounts stay chosen when the list is read again. */
  setAccounts(accounts: AccountModel[]): void {
    this._accounts = accounts;
    this.getControl<MultiselectProductFormControlViewModel>('products')?.setItems(
      SelectProductFormControlItemViewModel.prepareBaseData(accounts),
    );
  }

  /**
   * Called without an argument, it blanks the controls, since each missing part has a fallback of
   * its own.
   */
  override fromModel({ amount, operation, period, products, title }: DocFilter = {}): void {
    this.setFormValue('title', title ?? '');
    this.setFormValue('period', period ?? null);
    // A bound of 0 is shown as a blank field, in line with updateModel, where 0 sets no limit
    // either.
    this.setFormValue('from', amount?.from || null);
    this.setFormValue('to', amount?.to || null);
    this.setFormValue('operation', operation);
    this.setFormValue(
      'products',
      (products ?? []).map(({ Id }) => Id),
    );
  }

  /**
   * Changes the passed object in place and returns nothing. A title of spaces alone is trimmed to
   * an empty string and so becomes undefined.
   */
  override updateModel(filter: DocFilter): void {
    filter.title = (this.getFormValue('title') as string | undefined)?.trim() || undefined;
    filter.period = this.getFormValue('period') ?? undefined;
    // A blank field gives Number(null), which is 0, and so undefined; 1500 stays 1500. The amount
    // object exists even when both bounds are undefined, so its presence alone doesn't mean that
    // the user has set a limit.
    filter.amount = { from: Number(this.getFormValue('from')) || undefined, to: Number(this.getFormValue('to')) || undefined };
    const chosen = (this.getFormValue('products') ?? []) as SelectProductFormControlItemViewModel[];
    // Starts from the accounts and not from the chosen items, so the filter gets full AccountModel
    // objects in the order of the list. With three accounts, choosing two filters by these two,
    // while choosing none or all three leaves the filter undefined.
    const products = this._accounts.filter(({ Id }) => chosen.some((item) => item.Id === Id));
    // All of them mean no filter, which would hide documents without an account.
    filter.products = products.length && products.length < this._accounts.length ? products : undefined;
    filter.operation = (this.getFormValue('operation') as DocumentTypes | null) ?? undefined;
  }
}
