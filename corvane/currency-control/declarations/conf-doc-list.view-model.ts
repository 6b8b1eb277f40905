/*
 * Narrows a loaded list of documents by a search text and a filter form, and keeps the flags that
 * describe the result. Documents enter through initialize, which orders them, offers their
 * contract numbers as choices and runs filtering. Later, each change reported by the search or the
 * form runs filtering again. It marks Visible on the shared items themselves and then rebuilds
 * VisibleItems from those marks, so Items stays the complete source.
 */
import { merge, takeUntil } from 'rxjs';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { isDateBetweenMinAndMax } from 'corvane/core/utils/calendar.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { ConfDocModel } from './conf-doc.model';

type Acception = 'all' | 'accepted' | 'waiting';

/** The filter of the declarations; an empty value shows all. */
export class ConfDocFilterModel {
  DocDate?: DateRangeModel | '';
  ExpectDate?: DateRangeModel | '';
  /** The first digits of the kind's code. */
  DocType = '';
  /**
   * The neutral value is 'all' and not an empty string, so resetting and the check for set filters
   * treat this field apart from the others.
   */
  DocAcception: Acception = 'all';
  DpNum = '';
}

const acceptions: [Acception, string][] = [
  ['all', 'Все'],
  ['waiting', 'Ждут справки'],
  ['accepted', 'Справка принята'],
];

/** The codes of customs declarations begin with 01. All others belong to acts, invoices and similar documents. */
const types: [string, string][] = [
  ['01', 'Декларации на товары'],
  ['0', 'Другие документы'],
];

export class ConfDocFilterFormViewModel extends FormBaseViewModel<ConfDocFilterModel, keyof ConfDocFilterModel> {
  constructor() {
    super(() => new ConfDocFilterModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const toItems = (list: [string, string][]) => list.map(([value, caption]) => new SelectItemModel(value, caption));
    return [
      new DateRangeFormControlViewModel('DocDate', null, { label: 'Дата документа', modalMode: true }),
      new DateRangeFormControlViewModel('ExpectDate', null, { label: 'Ожидаемый срок', modalMode: true }),
      new SelectFormControlViewModel('DocType', '', toItems([['', 'Все'], ...types]), { label: 'Вид документа' }),
      new SelectFormControlViewModel('DocAcception', 'all', toItems(acceptions), { label: 'Справка' }),
      new SelectFormControlViewModel('DpNum', '', toItems([['', 'Все']]), { label: 'Уникальный номер контракта' }),
    ];
  }

  override updateModel(model: ConfDocFilterModel): void {
    // Control names equal the model's field names, which lets the values be copied by name; a new
    // filter needs its name both here and in getControls. A date, kind or number without a value
    // becomes an empty string, which filtering reads as no restriction.
    for (const name of ['DocDate', 'ExpectDate', 'DocType', 'DocAcception', 'DpNum'] as const)
      Object.assign(model, { [name]: this.getFormValue(name) ?? '' });
  }
}

/** The company's declarations. Those with an accepted certificate come first. */
export class ConfDocListViewModel {
  readonly SearchModel = new SearchFormViewModel('Уникальный номер контракта, номер декларации или статформы', true);
  readonly ConfDocFilterModel = new ConfDocFilterFormViewModel();
  Items: ConfDocModel[] = [];
  VisibleItems: ConfDocModel[] = [];
  /** Whether any filter is set. */
  isResetFilterButton = false;
  ShowFilterOptions = false;
  NoResults = false;
  Initialized = false;

  constructor() {
    // One handler serves both sources, and the subscription lasts until the search model's
    // takeUntil$ emits.
    merge(this.SearchModel.OnChangeSearch, this.ConfDocFilterModel.formValueChanges())
      .pipe(takeUntil(this.SearchModel.takeUntil$))
      .subscribe(() => this.filtering());
  }

  initialize(data: ConfDocModel[]): void {
    // Two passes keep the incoming order inside each group: waiting A, accepted B, waiting C
    // becomes B, A, C.
    this.Items = [...data.filter(({ AcceptDate }) => AcceptDate), ...data.filter(({ AcceptDate }) => !AcceptDate)];
    if (data.length) {
      // Documents without a number add nothing, because flatMap flattens the empty array away.
      // With empty data this block is skipped and the choices stay as they were.
      const numbers = filterUnique(data.flatMap(({ DpNum }) => DpNum || []));
      const items = [new SelectItemModel('', 'Все'), ...numbers.map((number) => new SelectItemModel(number, number))];
      this.ConfDocFilterModel.getControl<SelectFormControlViewModel>('DpNum')?.setItems(items);
    }
    this.filtering();
    this.Initialized = true;
  }

  resetFilter(): void {
    for (const name of ['ExpectDate', 'DocDate', 'DocType', 'DpNum'] as const) this.ConfDocFilterModel.setFormValue(name, '', false);
    this.ConfDocFilterModel.setFormValue('DocAcception', 'all', false);
    this.SearchModel.setFormValue('Search', '', false);
    this.filtering();
  }

  /** Applies the search and all filters. */
  filtering(): void {
    // An empty query is contained in any string, so without a search this condition lets all
    // documents through.
    const query = normalizeQuery(this.SearchModel.getValue());
    const { DocAcception, DocDate, DocType, DpNum, ExpectDate } = this.ConfDocFilterModel.toModel();
    // The kind '0' isn't used as a prefix but stands for everything that isn't a declaration:
    // '02_3' gives false here, '0' === '01' is false too, so the two agree and the document
    // passes. An undefined code counts as not a declaration.
    const isDeclaration = ({ DocCode = '' }: ConfDocModel) => DocCode.startsWith(types[0][0]);
    this.isResetFilterButton = !!(query || DocDate || DocType || DpNum || ExpectDate) || DocAcception !== 'all';
    for (const item of this.Items)
      item.Visible =
        [item.CorrName, item.DpNum, item.DocNumber].some((text) => normalizeQuery(text).includes(query)) &&
        isWithin(item.DocDate, DocDate) &&
        isWithin(item.ExpectDate, ExpectDate) &&
        (!DocType || isDeclaration(item) === (DocType === types[0][0])) &&
        (DocAcception === 'all' || !!item.AcceptDate === (DocAcception === 'accepted')) &&
        (!DpNum || item.DpNum === DpNum);
    this.VisibleItems = this.Items.filter(({ Visible }) => Visible);
    // Stays false while Items is empty, which tells "nothing matches" from "nothing loaded".
    this.NoResults = this.Items.length > 0 && !this.VisibleItems.length;
  }

  unsubscribeFromChanges(): void {
    this.SearchModel.unsubscribeFromChanges();
    this.ConfDocFilterModel.unsubscribeFromChanges();
  }
}

/** A document without a date isn't within any period. */
function isWithin(date?: Date, range?: DateRangeModel | ''): boolean {
  // Without a range even undated documents pass; with one, a missing date fails before any
  // comparison.
  return !range || (!!date && isDateBetweenMinAndMax(date, range.From, range.To));
}
