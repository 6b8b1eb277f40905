import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';

import type { StatementSettingDto } from './statement-setting.dto';

/** The names of the bank's settings that limit the period of a statement. */
export enum PrintStatementsSettingsKeysEnum {
  AccNumbers = 'DOC_DATE_DEPTH',
  AccCards = 'CARD/DOC_DATE_DEPTH',
}

/** The longest period of a statement, in days. Without a setting there is no limit. */
export class StatementDepthConditionsModel {
  readonly IsEmpty: boolean;
  readonly MaxDepth?: number;

  constructor(setting?: StatementSettingDto | null) {
    this.IsEmpty = !setting;
    const [text] = assertArray(setting?.value);
    const days = text === undefined || text === '' ? NaN : Number(text);
    // The bank's number includes both the first and the last day.
    if (Number.isFinite(days)) this.MaxDepth = days > 1 ? days - 1 : days;
  }

  static find(settings: StatementSettingDto[], key: PrintStatementsSettingsKeysEnum): StatementDepthConditionsModel {
    return new StatementDepthConditionsModel(settings.find(({ name }) => name === key));
  }

  /** Whether a predefined period may be offered. */
  readonly filterDateRanges = ({ value: { start, end } }: { value: { start: Date; end: Date } }): boolean =>
    this.IsEmpty || (this.MaxDepth !== undefined && dayjs(end).diff(start, 'day') <= this.MaxDepth);
}
