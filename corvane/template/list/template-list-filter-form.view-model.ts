/*
 * Collects the sorting and search fields of a template list and turns them into a plain
 * TemplateListFilterModel. The form itself filters nothing: the list's view model subscribes to
 * OnChange and applies the values.
 */
import { Observable, takeUntil } from 'rxjs';

import { ContragentTypes, getContragentTypeCaption } from 'corvane/contragent/contragent-types.enum';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class TemplateListFilterModel {
  /** ">" for A to Z, "<" for Z to A. */
  Sort?: '<' | '>';
  /** Only this many of the first templates are searched. */
  CountInBlock?: number;
  /**
   * Undefined lets every kind through.
   */
  ContragentType?: ContragentTypes;
  Search?: string;
}

const { B2C, BEN, FL, NALOG, SELF, TAMOZH, UL } = ContragentTypes;

/** The filter of a list of templates. */
export class TemplateListFilterFormViewModel extends FormBaseViewModel<TemplateListFilterModel, keyof TemplateListFilterModel> {
  constructor() {
    super(() => new TemplateListFilterModel());
    this.initialize();
  }

  /**
   * The default ">" makes an untouched form sort from A to Z, while the null count and kind leave
   * the list whole. The order of the kinds here is their order in the select.
   */
  getControls(): FormControlViewModel[] {
    const kinds = [UL, FL, NALOG, TAMOZH, SELF, B2C, BEN].map((kind) => new SelectItemModel(kind, getContragentTypeCaption(kind, false)));
    const orders = ['>', '<'].map((order) => new SelectItemModel(order, order));
    return [
      new SelectFormControlViewModel('Sort', '>', orders),
      new TextFormControlViewModel('CountInBlock', null),
      new SelectFormControlViewModel('ContragentType', null, kinds),
      new TextFormControlViewModel('Search', '', { showLabel: false, placeholder: 'Название шаблона', withClear: true }),
    ];
  }

  override updateModel(filter: TemplateListFilterModel): void {
    filter.Sort = this.getFormValue('Sort') ?? undefined;
    // Number() turns null and empty text into 0, and text that is no number into NaN; || makes
    // both undefined, which means no limit. "5" gives 5.
    filter.CountInBlock = Number(this.getFormValue('CountInBlock')) || undefined;
    filter.ContragentType = this.getFormValue('ContragentType') ?? undefined;
    filter.Search = this.getFormValue('Search') ?? '';
  }

  /**
   * The stream completes once takeUntil$ emits, so a subscriber needs no clean-up of its own.
   */
  OnChange(): Observable<unknown> {
    return this.formValueChanges().pipe(takeUntil(this.takeUntil$));
  }
}
