import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

export interface Requisite {
  caption: string;
  value: string | number;
  /** Set if the value is an amount of money. */
  currency?: string;
  /** Two such rows can stand side by side. */
  isShort?: boolean;
}

/** In characters: what half of a narrow phone has room for. */
const longestCaption = 18;
const longestValue = 12;

/** True if the payee's bank is identified by its SWIFT code. */
export function hasForeignPayee({ CorrBankBik, DocType, Model }: HistoryItemViewModel): boolean {
  return getDocumentKind(DocType)?.details?.payee === 'foreign' || (!CorrBankBik && !!Model?.CorrBankSwift);
}

/** The payee and the account of a document, with captions. Missing values are left out. */
export function getRequisites(item: HistoryItemViewModel, country: string): Requisite[] {
  const isForeign = hasForeignPayee(item);
  const table = item.Details.find(({ Type }) => Type === HistoryItemDetailTypes.Table);
  const details = (table?.Body ?? []) as HistoryItemDetailRowViewModel[];
  const rows = [
    ['ИНН', item.ContragentInn],
    ['КПП', item.ContragentKpp],
    [isForeign ? 'Код SWIFT' : 'БИК Банка', item.CorrBankBik || item.Model?.CorrBankSwift],
    ['Корр. счет', item.CorrBankCorrAccount],
    [isForeign ? 'Номер счёта или IBAN' : 'Расчетный счет', item.CorrAccNumber],
    ['Страна', isForeign ? country : ''],
    // Without the payee's name, which stands above, beside the amount.
    ...details.filter(({ Body }) => Body !== item.ContragentName).map(({ Title, Body }) => [Title, Body]),
    ['УПНО', item.Upno],
    ['Дата исполнения', item.futurePaymentDate],
  ];
  return rows
    .flatMap(([caption, value]) => toRequisite(String(caption ?? ''), value))
    .map((row) => ({ ...row, isShort: row.caption.length <= longestCaption && String(row.value).length <= longestValue }));
}

const isAccount = (caption: string, value: string) => /сч[её]т/i.test(caption) && /^\d{20}$/.test(value);

function toRequisite(caption: string, value: unknown): Requisite[] {
  // For persons without tax numbers the bank stores a zero.
  if (value === '' || value === '0') return [];
  // Only account numbers are grouped: codes of the budget also have 20 digits.
  if (typeof value === 'string') return [{ caption, value: isAccount(caption, value) ? parseAccountNumber(value) : value }];
  if (typeof value === 'number') return [{ caption, value }];
  const { amount, currencyISO } = (value ?? {}) as { amount?: number; currencyISO?: string };
  return amount === undefined ? [] : [{ caption, value: amount, currency: currencyISO }];
}
