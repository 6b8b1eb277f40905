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

/** What a statement covers. */
export interface MainFilterState {
  date: StatementPeriod;
  corrName: string;
  corInn: string;
  corKpp: string;
  account: SelectProductFormControlItemViewModel[];
  /** Only payments with one counterparty. */
  contragent: boolean;
}

/** The filter for the lines of a statement that is on the screen. */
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

/** A counterparty from the directory, or the text that the user has typed: digits are taken for an INN, anything else for a name. */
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
