import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { toWireDate } from 'corvane/document/models/document-transfer-base.model';
import { NotifyTypes, TriggerTypes } from './trigger-types.enum';

export interface TemplatePlanDto {
  templateId?: DocumentId;
  /** The `changeStamp` of the payment that the user has seen: the bank refuses the schedule if the payment has changed since. */
  changeStamp?: string;
  planned?: boolean | string;
  triggerType?: TriggerTypes;
  hour?: number | string;
  /** The day of the month; in a weekly plan that of the week, where Monday is 1. */
  day?: number | string;
  /** The month of the quarter. */
  month?: number | string;
  beginDate?: string;
  endDate?: string;
  notifyType?: NotifyTypes;
  notifyCount?: number | string;
  nearestExecutionDate?: string;
  /** The bank's own texts for the next payment, for the schedule, and for its parts. */
  nearestExecutionDateInfo?: string;
  planInfo?: string;
  planInfoTable?: PlanInfoRow[];
}

export interface PlanInfoRow {
  title: string;
  value: string;
}

/** When a template is paid by itself, and how long before that the user is notified. */
export class TemplatePlanModel {
  Planned = false;
  TriggerType?: TriggerTypes;
  Hour = 0;
  Day?: number;
  Month?: number;
  BeginDate?: Date | null;
  EndDate?: Date | null;
  NotifyType?: NotifyTypes;
  NotifyCount?: number;
  NearestExecutionDate?: Date | null;
  NearestExecutionDateInfo = '';
  PlanInfo = '';
  PlanInfoTable: PlanInfoRow[] = [];

  fromDto(dto?: TemplatePlanDto | null): void {
    const number = (value?: number | string) => (value === undefined || value === '' ? undefined : Number(value));
    this.Planned = isSet(dto?.planned);
    this.TriggerType = dto?.triggerType;
    this.Hour = number(dto?.hour) ?? 0;
    this.Day = number(dto?.day);
    this.Month = number(dto?.month);
    this.BeginDate = parseDate(dto?.beginDate);
    this.EndDate = parseDate(dto?.endDate);
    this.NotifyType = dto?.notifyType;
    this.NotifyCount = number(dto?.notifyCount);
    this.NearestExecutionDate = parseDate(dto?.nearestExecutionDate);
    this.NearestExecutionDateInfo = dto?.nearestExecutionDateInfo ?? '';
    this.PlanInfo = dto?.planInfo ?? '';
    this.PlanInfoTable = assertArray<PlanInfoRow>(dto?.planInfoTable);
  }

  toDto(templateId?: DocumentId): TemplatePlanDto {
    return {
      templateId,
      planned: this.Planned,
      triggerType: this.TriggerType,
      hour: this.Hour,
      day: this.Day,
      month: this.Month,
      beginDate: toWireDate(this.BeginDate ?? undefined),
      endDate: toWireDate(this.EndDate ?? undefined),
      notifyType: this.NotifyType,
      notifyCount: this.NotifyCount,
    };
  }
}
