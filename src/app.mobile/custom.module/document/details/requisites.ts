import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

export interface Requisite {
  caption: string;
  value: string | number;
  /** The value is an amount of money. */
  currency?: string;
}

/** To whom a document's money goes and by what number, caption by caption; what a document doesn't have is left out. */
export function getRequisites(item: HistoryItemViewModel, country: string): Requisite[] {
  const isCurrency = item.DocType === DocumentTypes.doc_platpor_curr;
  const body = item.Details[1]?.Body;
  const details = Array.isArray(body) ? (body as HistoryItemDetailRowViewModel[]) : [];
  const [, , city, street] = details;
  const rows = [
    [isCurrency ? 'Код SWIFT' : 'БИК Банка', item.CorrBankBik || item.Model?.CorrBankSwift],
    ['Корр. счет', item.CorrBankCorrAccount],
    [isCurrency ? 'Номер счёта или IBAN' : 'Расчетный счет', item.CorrAccNumber],
    ...details.map(({ Title, Body }) => [Title, Body]),
    ...(isCurrency
      ? [
          ['Страна', country],
          ['Город', city?.Body],
          ['Улица, дом', street?.Body],
        ]
      : []),
    ['ИНН', item.ContragentInn],
    ['КПП', item.ContragentKpp],
    ['УПНО', item.Upno],
    ['Дата исполнения', item.futurePaymentDate],
  ];
  return rows.flatMap(([caption, value]) => toRequisite(String(caption ?? ''), value));
}

function toRequisite(caption: string, value: unknown): Requisite[] {
  if (typeof value === 'string' || typeof value === 'number') return value === '' ? [] : [{ caption, value }];
  const { amount, currencyISO } = (value ?? {}) as { amount?: number; currencyISO?: string };
  return amount === undefined ? [] : [{ caption, value: amount, currency: currencyISO }];
}
