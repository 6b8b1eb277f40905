/*
 * Builds the part of a schedule form that does not depend on its kind: after the subclass's own
 * fields come the hour and a checkbox for the notice. Ticking the checkbox puts the notice's unit
 * and count into the form, and clearing it takes them out. fromModel loads a stored plan and
 * updateModel writes the values back; subclasses extend both and call super.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TemplatePlanModel } from './template-plan.model';
import { NotifyTypes } from './trigger-types.enum';

/**
 * Names the fields of all kinds together; a single form holds only some of them.
 */
export type PlanField = 'IsNotify' | 'NotifyType' | 'NotifyCount' | 'BeginDate' | 'EndDate' | 'Hour' | 'Day' | 'Month';

/**
 * The Record type makes the compiler ask for a caption when NotifyTypes gains a member.
 */
const units: Record<NotifyTypes, string> = {
  [NotifyTypes.hour]: 'Часы',
  [NotifyTypes.day]: 'Дни',
  [NotifyTypes.week]: 'Недели',
};

/** What the plans of all kinds have in common: the hour, and the notice before the payment. */
export abstract class PlanFormBaseViewModel extends FormBaseViewModel<TemplatePlanModel, PlanField> {
  readonly NotifyTypeControl = new SelectFormControlViewModel(
    'NotifyType',
    NotifyTypes.day,
    Object.entries(units).map(([value, name]) => new SelectItemModel(value, name)),
    { label: 'Единицы времени', required: true },
  );
  readonly NotifyCountControl = new TextFormControlViewModel('NotifyCount', 1, {
    label: 'Количество',
    required: true,
    inputMode: 'numeric',
    minLength: 1,
    maxLength: 2,
    regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
  });

  constructor() {
    super(() => new TemplatePlanModel());
    // This has to wait for super() and for the two control fields above. A subclass's own fields
    // are not set until this constructor ends, so an override called from here cannot rely on
    // them.
    this.initialize();
    this.valueChanges('IsNotify')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isWanted) => this._toggleNotice(!!isWanted));
  }

  /** The fields of this kind, in their order. */
  protected abstract getPlanControls(): FormControlViewModel[];

  override getControls(): FormControlViewModel[] {
    return [
      ...this.getPlanControls(),
      this._getHour(),
      new CheckboxFormControlViewModel('IsNotify', false, { label: 'Уведомлять до исполнения шаблона' }),
    ];
  }

  override fromModel({ Hour, NotifyCount, NotifyType }: TemplatePlanModel): void {
    this.setFormValue('Hour', Hour, true, false);
    // The values go straight to the control objects, as these may not be in the form yet. A
    // missing value leaves the default, which is one day.
    if (NotifyType) this.NotifyTypeControl.setValue(NotifyType);
    if (NotifyCount) this.NotifyCountControl.setValue(NotifyCount);
    // Either value is enough to tick the box, so a plan with only a count still shows its notice.
    this.setFormValue('IsNotify', !!(NotifyType || NotifyCount), true, false);
  }

  override updateModel(plan: TemplatePlanModel): void {
    plan.Hour = this.getFormValue('Hour');
    // Without a notice its two controls are not in the form, so the plan's type and count are left
    // as they were.
    if (!this.getFormValue('IsNotify')) return;
    plan.NotifyType = this.getFormValue('NotifyType');
    plan.NotifyCount = Number(this.getFormValue('NotifyCount'));
  }

  private _getHour(): FormControlViewModel {
    // The value is the number 0 to 23 and the text its full hour, so 14 is shown as "14:00".
    const hours = Array.from({ length: 24 }, (_, hour) => new SelectItemModel(hour, `${hour}:00`));
    return new SelectFormControlViewModel('Hour', 0, hours, { label: 'Час', hint: 'формат 14:00', required: true });
  }

  private _toggleNotice(isWanted: boolean): void {
    for (const control of [this.NotifyTypeControl, this.NotifyCountControl]) {
      if (isWanted) this.setControl(control);
      else this.removeControl(control.Name as PlanField);
    }
  }
}
