import dayjs from 'dayjs';

import type { StatementSettingDto } from './statement-setting.dto';

/** The settings that limit the length of a statement's period. */
export enum PrintStatementsSettingsKeysEnum {
  AccNumbers = 'DOC_DATE_DEPTH',
  AccCards = 'CARD/DOC_DATE_DEPTH',
}

/** How many days a statement may reach back. Without a setting nothing is limited. */
export class StatementDepthConditionsModel {
  readonly IsEmpty: boolean;
  readonly MaxDepth?: number;

  constructor(setting?: StatementSettingDto | null) {
    this.IsEmpty = !setting;
    const [text] = setting?.value ?? [];
    const days = text === undefined || text === '' ? NaN : Number(text);
    // The bank counts both ends of the period.
    if (Number.isFinite(days)) this.MaxDepth = days > 1 ? days - 1 : days;
  }

  static find(settings: StatementSettingDto[], key: PrintStatementsSettingsKeysEnum): StatementDepthConditionsModel {
    return new StatementDepthConditionsModel(settings.find(({ name }) => name === key));
  }

  /** Whether a period that a picker offers may be chosen. */
  readonly filterDateRanges = ({ value: { start, end } }: { value: { start: Date; end: Date } }): boolean =>
    this.IsEmpty || (this.MaxDepth !== undefined && dayjs(end).diff(start, 'day') <= this.MaxDepth);
}
