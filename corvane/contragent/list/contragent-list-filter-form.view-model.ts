/*
 * Describes the filter over the list of counterparties: a search text and a kind. The form builds
 * one control for each, copies their values into a plain model, and joins the changes of both into
 * one delayed stream for whoever reloads the list. The items of the kind's list belong to the
 * form, because its first item is both the initial choice and the one to return to.
 */
import { debounceTime, merge, Observable } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentTypes } from '../contragent-types.enum';

export class ContragentListFilterModel {
  Search = '';
  /** Null for all kinds. */
  ContragentType: ContragentTypes | null = null;
}

/** The filter of the list of counterparties. */
export class ContragentListFilterFormViewModel extends FormBaseViewModel<ContragentListFilterModel, 'Search' | 'ContragentType'> {
  readonly Types: SelectItemModel[];

  constructor(useCurr = false) {
    super(() => new ContragentListFilterModel());
    // getControls reads this list, so it has to be filled before initialize runs. The item with
    // null must stay first: the select control starts with it, and resetValue goes back to it.
    this.Types = [
      new SelectItemModel(null, 'Все'),
      new SelectItemModel(ContragentTypes.FL, 'Физ. лицо'),
      new SelectItemModel(ContragentTypes.IP, 'ИП'),
      new SelectItemModel(ContragentTypes.UL, 'Юр. лицо'),
      ...(useCurr ? [new SelectItemModel(ContragentTypes.BEN, 'Валютный')] : []),
    ];
    this.Types[0].Selected = true;
    this.initialize();
  }

  /**
   * The pause comes after the merge, so changes of both fields within 100 ms give one event. That
   * event has the value of the last changed field only; the whole filter has to be read from the
   * model.
   */
  get OnChangeSearch(): Observable<unknown> {
    return merge(this.valueChanges('Search'), this.valueChanges('ContragentType')).pipe(debounceTime(100));
  }

  getControls(): FormControlViewModel[] {
    const placeholder = 'Наименование или ИНН контрагента';
    return [
      new TextFormControlViewModel('Search', '', { maxLength: 30, showLabel: false, placeholder, withClear: true }),
      new SelectFormControlViewModel('ContragentType', this.Types[0], this.Types, { label: 'Тип контрагента', showLabel: false }),
    ];
  }

  override updateModel(model: ContragentListFilterModel): void {
    model.Search = this.getFormValue('Search') ?? '';
    model.ContragentType = this.getFormValue('ContragentType');
  }

  /**
   * Resets the kind alone; the search text stays.
   */
  resetValue(): void {
    this.setFormValue('ContragentType', this.Types[0]);
  }
}
