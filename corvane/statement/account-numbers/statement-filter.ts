import type { ContragentModel } from 'corvane/contragent/contragent.model';
import type { DateRangeTypes } from 'corvane/core/models/date-range-types.enum';
import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import { LocalStorage } from 'corvane/core/storage/local-storage';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';

/** The days of a statement as the server takes them: "YYYY-MM-DD". */
export interface StatementPeriod {
  dateFrom: string;
  dateTo: string;
  type?: DateRangeTypes;
}

/** Of what a statement is wanted. */
export interface MainFilterState {
  date: StatementPeriod;
  corrName: string;
  corInn: string;
  corKpp: string;
  account: SelectProductFormControlItemViewModel[];
  /** Only the dealings with one counterparty. */
  contragent: boolean;
}

/** Which lines of it a list shows. */
export interface AdditionalFilterState {
  search: string;
  docType: string;
  docDate: string;
  amountFrom: string;
  amountTo: string;
}

export interface Counterparty {
  id: string;
  name: string;
  inn: string;
  kpp: string;
}

/** One of the directory, or what has been typed: digits are an INN, anything else a name. */
export function findCounterparty(value: string, contragents: ContragentModel[]): Counterparty {
  const known = value ? contragents.find(({ Id }) => Id === value) : undefined;
  if (known) return { id: known.Id, name: known.Fullname || '', inn: known.Inn || '', kpp: known.Kpp || '' };
  const isInn = /^\d+$/.test(value.trim());
  return { id: '', name: isInn ? '' : value, inn: isInn ? value : '', kpp: '' };
}

export function storeFilter(period: DateRangeModel, contragentId: string, accounts: unknown, isClosedAcc: boolean): void {
  const ids = Array.isArray(accounts) ? accounts.map(({ Id }: SelectProductFormControlItemViewModel) => `${Id},`).join('') : '';
  new LocalStorage().setValue('accountNumbersStatementFilters', { dateRange: period, contragentId, account: ids, isClosedAcc });
}
