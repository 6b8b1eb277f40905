import type { TransactionModel } from 'corvane/history/data/transaction.model';

/** The kinds of operations by the codes of statement lines. */
const names: Partial<Record<string, string>> = {
  '01': 'Платёжное поручение',
  '02': 'Платёжное требование',
  '03': 'Денежный чек',
  '04': 'Взнос наличными',
  '06': 'Инкассовое поручение',
  '07': 'Расчётный чек',
  '08': 'Аккредитив',
  '09': 'Мемориальный ордер',
  '16': 'Платёжный ордер',
  '17': 'Банковский ордер',
};

/** The code by which operations are summed up. All those of unknown kinds share an empty one. */
export function getOperationKind({ LineOperationKind: kind = '' }: Pick<TransactionModel, 'LineOperationKind'>): string {
  return names[kind] ? kind : '';
}

export function getOperationKindName(kind: string): string {
  return names[kind] ?? 'Другие операции';
}
