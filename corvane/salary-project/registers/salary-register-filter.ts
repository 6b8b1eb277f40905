import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { filterCondition, joinConditions } from 'corvane/core/utils/filter-expression';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CreateRegisterTypeDictionary } from 'corvane/salary-project/data/register-kinds';

export type SalarySource = 'xml' | 'dos' | 'direct';

/** The filter of the registers. The period, the page and the order are separate fields of the request, not part of the filter's text. */
export class SalaryRegisterFilter {
  DateRange = new DateRangeModel({ from: DateRangeModel.getLastMonth().From, to: getBankNow() });
  SalarySourceType?: SalarySource;
  /** A type of documents. */
  SalaryRegistryType?: string;
  /** Chosen in the filter's form. Ignored when a tab with a status is chosen. */
  SalaryStatusType?: string;
  Status = 'all';
  Amount?: { From?: number | string; To?: number | string };
  ShowAll = false;
  Page = { number: 0, size: 10 };
  Sorting = [{ field: 'createstamp', order: 'DESC' }];

  /** Whether the filter's form has any value. */
  get IsActive(): boolean {
    const { Amount, SalaryRegistryType, SalarySourceType, SalaryStatusType } = this;
    return Boolean(SalaryRegistryType || SalarySourceType || SalaryStatusType || Amount?.From || Amount?.To);
  }
}

const types = CreateRegisterTypeDictionary;
const sources: Record<SalarySource, string[]> = {
  xml: [types.register_1c_direct, types.register_dismiss, types.register_employee],
  dos: [types.register_1c_dos],
  direct: [types.register_1c, types.register_employee_direct],
};

const unsent = ['draft', 'new', 'sign', 'partly_sign'];
const ended = { end: ['end', 'partly_end'], send: ['send', 'for_send'] };
const ofTabs: Partial<Record<string, string[]>> = { draft: unsent, new: unsent, sign: unsent, ...ended };
const ofForm: Partial<Record<string, string[]>> = { new: ['new', 'partly_sign'], ...ended };

/** The filter in the server's syntax. */
export function writeRegisterFilter(filter: SalaryRegisterFilter, projectCode = ''): string {
  const { Amount, SalaryStatusType, Status } = filter;
  const [from, to] = [parseNumber(Amount?.From), parseNumber(Amount?.To)];
  return joinConditions(
    [
      ...writeKind(filter),
      Status !== 'all' ? getFilterStatus(Status) : SalaryStatusType && getFilterControlStatus(SalaryStatusType),
      from && filterCondition`regTotalAmount>=${from}`,
      to && filterCondition`regTotalAmount<=${to}`,
      filterCondition`projectCode=${projectCode}`,
    ].map((condition) => condition || undefined),
    'AND',
  );
}

/** The filter for the number on a tab. Unlike the list's, it always includes the status from the form, and quotes the amounts. */
export function writeCountFilter(filter: SalaryRegisterFilter, status: string, projectCode = ''): string {
  const { Amount, SalaryStatusType } = filter;
  const [from, to] = [parseNumber(Amount?.From), parseNumber(Amount?.To)];
  const more = [
    status !== 'all' && getFilterStatus(status),
    SalaryStatusType && getFilterControlStatus(SalaryStatusType),
    from && filterCondition`regTotalAmount>=${String(from)}`,
    to && filterCondition`regTotalAmount<=${String(to)}`,
  ];
  const written = more
    .filter((condition): condition is string => Boolean(condition))
    .reduce((text, condition) => `${text} ${text ? ' AND ' : ''}${condition}`, joinConditions(writeKind(filter), 'AND'));
  return `${written}${written ? ' AND ' : ''}${filterCondition`projectCode=${projectCode}`}`;
}

export function getSourceType(source?: string): string {
  const values = sources[source as SalarySource] ?? [];
  return values.length ? `(${values.map((value) => filterCondition`registryType=${value}`).join(' OR ')})` : '';
}

/** The condition of a tab. */
export function getFilterStatus(status: string): string {
  return writeStatuses(ofTabs[status] ?? [status]);
}

/** The condition of a status chosen in the filter's form. */
export function getFilterControlStatus(status: string): string {
  return writeStatuses(ofForm[status] ?? [status], status === 'new' ? ' ' : '');
}

function writeKind({ SalaryRegistryType, SalarySourceType }: SalaryRegisterFilter): string[] {
  return [SalaryRegistryType ? filterCondition`regDocType = ${SalaryRegistryType}` : '', getSourceType(SalarySourceType)].filter(Boolean);
}

function writeStatuses(statuses: string[], end = ''): string {
  const conditions = statuses.map((status) => filterCondition`regStatus = ${status}`);
  return conditions.length > 1 ? `(${conditions.join(' OR ')}${end})` : conditions[0];
}
