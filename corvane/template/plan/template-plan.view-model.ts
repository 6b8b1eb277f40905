/*
 * Turns a loaded schedule into texts for display. formatPeriodInfo picks a sentence by TriggerType
 * and fills its placeholders; TemplatePlanViewModel keeps that line and, when the
 * OnRegularTemplate option is on, adds the bank's own texts and the next payment's date.
 */
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { TemplateModuleOptions } from '../template-module.options';
import { PlanInfoRow, TemplatePlanModel } from './template-plan.model';
import { TriggerTypes } from './trigger-types.enum';

/**
 * A month plan with Day 5 gives 'Ежемесячно 5 числа'; a quarter plan with Month 2 and Day 10 gives
 * 'Ежеквартально 2 месяц квартала 10 числа'.
 */
const periods: Record<TriggerTypes, string> = {
  [TriggerTypes.quarter]: 'Ежеквартально {{month}} месяц квартала {{day}} числа',
  [TriggerTypes.month]: 'Ежемесячно {{day}} числа',
  [TriggerTypes.week]: 'Каждую неделю',
  [TriggerTypes.day]: 'Ежедневно в {{hour}}:00',
  [TriggerTypes.onetime]: 'Один раз {{date}}',
};

type Translate = (text: string, values: Record<string, string>) => string;
/**
 * The names in the placeholders have to be keys of values: month, day, hour or date.
 */
const inRussian: Translate = (text, values) => text.replace(/{{(\w+)}}/g, (_, name: string) => values[name]);

/** A plan in one line, in the user's language when `translate` is given. */
export function formatPeriodInfo({ TriggerType, Hour, Day, Month, EndDate }: TemplatePlanModel, translate = inRussian): string {
  if (!TriggerType) return '';
  // A one-time plan has its day of payment in EndDate; the other sentences hold no date
  // placeholder.
  const date = TriggerType === TriggerTypes.onetime ? formatDateString(EndDate, false, true) : '';
  // TriggerType is taken unchecked from the bank's answer, so an unknown kind falls back to an
  // empty sentence.
  return translate(periods[TriggerType] ?? '', { month: String(Month), day: String(Day), hour: String(Hour), date });
}

/** A template's schedule as the user reads it. */
export class TemplatePlanViewModel {
  IsPlanned = false;
  PeriodInfo = '';
  NearestExecutionDate?: Date | null;
  NearestExecutionDateInfo = '';
  PlanInfo = '';
  PlanInfoTable: PlanInfoRow[] = [];

  fromDto(plan: TemplatePlanModel): void {
    this.IsPlanned = plan.Planned;
    if (!plan.Planned) return;
    this.PeriodInfo = formatPeriodInfo(plan);
    if (!TemplateModuleOptions.Instance.TemplateOptions.OnRegularTemplate) return;
    this.NearestExecutionDate = plan.NearestExecutionDate;
    this.NearestExecutionDateInfo = plan.NearestExecutionDateInfo;
    this.PlanInfo = plan.PlanInfo;
    this.PlanInfoTable = plan.PlanInfoTable;
  }
}
