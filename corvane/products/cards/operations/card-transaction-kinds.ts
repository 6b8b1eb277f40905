import { CardOperationDto, noNote } from './card-operation.dto';
import * as tables from './card-transaction-tables';

export enum CardTransactionType {
  Purchase = 'purchase',
  CardTransfer = 'transfer',
  Replenishment = 'replenishment',
  Withdrawal = 'withdrawal',
  Comission = 'comission',
}

interface Kind {
  type?: CardTransactionType;
  table: tables.ParamsTable;
}

const { CardTransfer, Comission, Purchase, Replenishment, Withdrawal } = CardTransactionType;

/** The kinds by the beginning of the bank's note. A longer beginning has to come before a shorter one that it contains. */
const kinds: [note: string, kind: Kind][] = [
  ['Покупка', { type: Purchase, table: tables.CardTransferPurchaseParamsTable }],
  ['Пополнение', { type: Replenishment, table: tables.CardTransferCashIncomeParamsTable }],
  ['Снятие наличных', { type: Withdrawal, table: tables.CardTransferCashWidrawalParamsTable }],
  ['Перевод', { type: CardTransfer, table: tables.CardTransferCardTransferParamsTable }],
  ['Комиссия за пополнение', { type: Comission, table: tables.CardTransferCashIncomeCommParamsTable }],
  ['Комиссия за снятие', { type: Comission, table: tables.CardTransferCashWidrawalCommParamsTable }],
  ['Комиссия за запрос остатка', { type: Comission, table: tables.CardTransferCardRemainsCommParamsTable }],
  ['Комиссия', { type: Comission, table: tables.CardTransferCommParamsTable }],
  ['Возврат комиссии', { type: Comission, table: tables.CardTransferComissionReturnParamsTable }],
  ['Курсовая разница', { table: tables.CardTransferCurrDiffParamsTable }],
];

const other: Kind = { table: tables.CardTransferOtherParamsTable };

/** Finds the kind by the bank's note. An operation without a note is a purchase if the shop has a category. */
export function getTransactionKind({ mccCategory, note = noNote }: Pick<CardOperationDto, 'mccCategory' | 'note'>): Kind {
  if (note === noNote) return mccCategory ? kinds[0][1] : other;
  return kinds.find(([start]) => note.toLowerCase().startsWith(start.toLowerCase()))?.[1] ?? other;
}
