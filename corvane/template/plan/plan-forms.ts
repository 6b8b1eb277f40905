/*
 * Defines the schedule form for each trigger type and the table that picks the form's class by
 * that type. Each class adds its own date or day fields to the shared hour and notice, and extends
 * fromModel and updateModel so that those fields travel to the plan and back. The weekly, monthly
 * and quarterly forms share the handling of Day through a common base.
 */
import { takeUntil } from 'rxjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PlanField, PlanFormBaseViewModel } from './plan-form-base.view-model';
import { TemplatePlanModel } from './template-plan.model';
import { TriggerTypes } from './trigger-types.enum';

const placeholder = 'дд.мм.гггг';
const weekDays = ['Понедельник', 'Вторник', 'Среда', 'Четверг', 'Пятница', 'Суббота', 'Воскресенье'];

/**
 * Values count from 1, not from 0: "Понедельник" is 1 and "Воскресенье" 7. The default of 1
 * therefore selects the first name.
 */
function createSelect(name: PlanField, label: string, names: string[]): FormControlViewModel {
  const items = names.map((text, index) => new SelectItemModel(index + 1, text));
  return new SelectFormControlViewModel(name, 1, items, { label, required: true });
}

/** Up to 28: a month without the chosen day would be skipped. */
const createDay = () =>
  createSelect(
    'Day',
    'День месяца',
    Array.from({ length: 28 }, (_, index) => String(index + 1)),
  );

/**
 * The single date of this kind is kept in EndDate; BeginDate is neither read nor written.
 */
export class OneTimePlanFormViewModel extends PlanFormBaseViewModel {
  override fromModel(plan: TemplatePlanModel): void {
    super.fromModel(plan);
    // Touched, as the date of a stopped schedule may have passed: the field has to say so.
    this.setFormValue('EndDate', plan.EndDate ?? null);
  }

  override updateModel(plan: TemplatePlanModel): void {
    super.updateModel(plan);
    plan.EndDate = this.getFormValue('EndDate');
  }

  protected getPlanControls(): FormControlViewModel[] {
    return [new DateFormControlViewModel('EndDate', null, { label: 'Дата выполнения', placeholder, minDate: getBankNow, required: true })];
  }
}

export class DayPlanFormViewModel extends PlanFormBaseViewModel {
  constructor() {
    super();
    // Keeps the first day before the last one.
    this.valueChanges('BeginDate')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((minDate) => this.ControlsMap.EndDate.replaceOptions({ minDate: minDate ?? getBankNow }, { emitEvent: false }));
    // An empty last day lifts the upper limit, whereas an empty first day above falls back to the
    // bank's present time. With emitEvent off, a new limit is not announced as a new value, which
    // could make the two subscriptions set each other off.
    this.valueChanges('EndDate')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((maxDate) => this.ControlsMap.BeginDate.replaceOptions({ maxDate: maxDate ?? undefined }, { emitEvent: false }));
  }

  override fromModel(plan: TemplatePlanModel): void {
    super.fromModel(plan);
    this.setFormValue('EndDate', plan.EndDate ?? null, true, false);
    this.setFormValue('BeginDate', plan.BeginDate ?? null, true, false);
  }

  override updateModel(plan: TemplatePlanModel): void {
    super.updateModel(plan);
    plan.BeginDate = this.getFormValue('BeginDate');
    plan.EndDate = this.getFormValue('EndDate');
  }

  protected getPlanControls(): FormControlViewModel[] {
    // Neither date is marked as required, unlike the date of a one-time plan. getBankNow is handed
    // over uncalled, so the control and not this form decides when to read the clock.
    return [
      new DateFormControlViewModel('BeginDate', getBankNow, { label: 'Начальная дата', placeholder }),
      new DateFormControlViewModel('EndDate', null, { label: 'Конечная дата', placeholder, minDate: getBankNow }),
    ];
  }
}

/** Base of the plans for which the user chooses a day. */
abstract class NamedDayPlanFormViewModel extends PlanFormBaseViewModel {
  override fromModel(plan: TemplatePlanModel): void {
    super.fromModel(plan);
    // A plan without a day gets 1, the same first choice that the select starts with.
    this.setFormValue('Day', plan.Day ?? 1, true, false);
  }

  override updateModel(plan: TemplatePlanModel): void {
    super.updateModel(plan);
    // The number's meaning depends on the form: 3 is Wednesday in a weekly plan, but the third of
    // the month in a monthly one.
    plan.Day = this.getFormValue('Day');
  }
}

export class WeekPlanFormViewModel extends NamedDayPlanFormViewModel {
  protected getPlanControls(): FormControlViewModel[] {
    return [createSelect('Day', 'День недели', weekDays)];
  }
}

export class MonthPlanFormViewModel extends NamedDayPlanFormViewModel {
  protected getPlanControls(): FormControlViewModel[] {
    return [createDay()];
  }
}

/**
 * Month counts within the quarter, not the year: Month 2 with Day 15 means the fifteenth of the
 * quarter's second month.
 */
export class QuarterPlanFormViewModel extends NamedDayPlanFormViewModel {
  override fromModel(plan: TemplatePlanModel): void {
    super.fromModel(plan);
    // The base class has already loaded Day, the hour and the notice, so only Month is left to
    // set, with 1 when the plan has none.
    this.setFormValue('Month', plan.Month ?? 1, true, false);
  }

  override updateModel(plan: TemplatePlanModel): void {
    super.updateModel(plan);
    plan.Month = this.getFormValue('Month');
  }

  protected getPlanControls(): FormControlViewModel[] {
    return [createSelect('Month', 'Месяц квартала', ['1', '2', '3']), createDay()];
  }
}

/**
 * Holds classes, not instances, so that each use can create a form of its own with new and no
 * arguments. The Record type requires an entry for every trigger type, so a new one does not
 * compile until it has a form.
 */
export const planForms: Record<TriggerTypes, new () => PlanFormBaseViewModel> = {
  [TriggerTypes.onetime]: OneTimePlanFormViewModel,
  [TriggerTypes.day]: DayPlanFormViewModel,
  [TriggerTypes.week]: WeekPlanFormViewModel,
  [TriggerTypes.month]: MonthPlanFormViewModel,
  [TriggerTypes.quarter]: QuarterPlanFormViewModel,
};
