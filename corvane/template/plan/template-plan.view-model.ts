import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { TemplatePlanModel } from './template-plan.model';
import { TriggerTypes } from './trigger-types.enum';

/** A plan in one line. */
export function formatPeriodInfo({ TriggerType, Hour, Day, Month, EndDate }: TemplatePlanModel): string {
  switch (TriggerType) {
    case TriggerTypes.quarter:
      return ['Ежеквартально', Month, 'месяц квартала', Day, 'числа'].join(' '); // data
    case TriggerTypes.month:
      return ['Ежемесячно', Day, 'числа'].join(' '); // data
    case TriggerTypes.week:
      return 'Каждую неделю';
    case TriggerTypes.day:
      return `Ежедневно в ${Hour}:00`; // data
    case TriggerTypes.onetime:
      return `Один раз ${formatDateString(EndDate, false, true)}`; // data
    default:
      return '';
  }
}

/** What the user reads of a template's schedule. */
export class TemplatePlanViewModel {
  IsPlanned = false;
  PeriodInfo = '';
  NearestExecutionDate?: Date | null;

  fromDto(plan: TemplatePlanModel): void {
    this.IsPlanned = plan.Planned;
    if (!plan.Planned) return;
    this.PeriodInfo = formatPeriodInfo(plan);
    this.NearestExecutionDate = plan.NearestExecutionDate;
  }
}
