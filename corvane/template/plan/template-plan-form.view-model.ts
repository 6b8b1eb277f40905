/*
 * Keeps the form of a template's schedule in two layers: whether and how often it is paid stands
 * here, the details in a nested view model of the chosen kind. A change of TriggerType swaps the
 * nested model and puts its form into the parent under one fixed name. Loading and saving handle
 * the two common fields first and then pass the same TemplatePlanModel on to the nested one.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PlanFormBaseViewModel } from './plan-form-base.view-model';
import { planForms } from './plan-forms';
import { TemplatePlanModel } from './template-plan.model';
import { TriggerTypes } from './trigger-types.enum';

/**
 * The select lists the kinds in the order of these keys, so month comes first.
 */
const kinds: Record<TriggerTypes, string> = {
  [TriggerTypes.month]: 'Каждый месяц',
  [TriggerTypes.quarter]: 'Каждый квартал',
  [TriggerTypes.week]: 'Каждую неделю',
  [TriggerTypes.day]: 'Каждый день',
  [TriggerTypes.onetime]: 'Один раз',
};

const planForm = 'PlanForm';

/** A template's schedule: how often, and the fields of that kind of plan, which stand in a form of their own. */
export class TemplatePlanFormViewModel extends FormBaseViewModel<TemplatePlanModel, 'Planned' | 'TriggerType'> {
  /**
   * Month, like the first value of the TriggerType control: the nested form and the select have to
   * agree from the start.
   */
  PlanForm: PlanFormBaseViewModel = new planForms[TriggerTypes.month]();

  constructor() {
    super(() => new TemplatePlanModel());
    this.initialize();
    this.Form.setControl(planForm, this.PlanForm.Form);
    this.valueChanges('TriggerType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((kind: TriggerTypes) => kind && this._setPlanForm(kind));
  }

  override getControls(): FormControlViewModel[] {
    const items = Object.entries(kinds).map(([value, name]) => new SelectItemModel(value, name));
    return [
      new CheckboxFormControlViewModel('Planned', true),
      new SelectFormControlViewModel('TriggerType', TriggerTypes.month, items, { label: 'Как часто платить', required: true }),
    ];
  }

  override fromModel(plan?: TemplatePlanModel | null): void {
    // A plan without a TriggerType leaves the form as it was.
    if (!plan?.TriggerType) return;
    this.setFormValue('Planned', plan.Planned, true, false);
    this.setFormValue('TriggerType', plan.TriggerType, true, false);
    this.PlanForm.fromModel(plan);
  }

  override updateModel(plan: TemplatePlanModel): void {
    plan.Planned = !!this.getFormValue('Planned');
    plan.TriggerType = this.getFormValue('TriggerType');
    this.PlanForm.updateModel(plan);
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.PlanForm.unsubscribeFromChanges();
  }

  private _setPlanForm(kind: TriggerTypes): void {
    // Choosing the same kind again keeps the nested model and what the user has typed there.
    if (this.PlanForm.constructor === planForms[kind]) return;
    // The old model's subscriptions end before it is dropped, as unsubscribeFromChanges above
    // reaches only the current one.
    this.PlanForm.unsubscribeFromChanges();
    this.PlanForm = new planForms[kind]();
    this.Form.setControl(planForm, this.PlanForm.Form);
  }
}
