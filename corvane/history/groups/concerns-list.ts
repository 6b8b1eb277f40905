/*
 * Tests an operation's document and its statement transaction against the options of a narrowed
 * history. An option that isn't set excludes nothing, so without options the answer is true. The
 * set conditions must hold together, except that a match by `inn` or by `corrId` is enough when
 * both are given.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import type { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';

interface PaidDocument extends DocumentBaseModel {
  Contragent?: { Inn?: string };
  ContragentDboId?: DocumentId;
  CorrAccNumber?: string;
  CorrDirection?: { CorrAccNumber?: string };
}

/** In the history of a counterparty, an account or a template: whether the operation belongs to it. */
export function concernsList({ Document, Transaction }: TransactionItemModel, options: HistoryListSettings = {}): boolean {
  const { corrId, documentDisable, inn, statementDisable, templateId, tgtAccNumber, tgtAccPotentialNumbers } = options;
  const document = Document as PaidDocument | null | undefined;
  if (!documentDisable && statementDisable && !document) return false;

  const isWith = inn !== undefined && [document?.Contragent?.Inn, Transaction?.CounterpartInn].includes(inn);
  // Ids are compared as text, so 5 and '5' match; an operation without a document gives
  // 'undefined' here.
  if (!isWith && corrId && String(document?.ContragentDboId) !== String(corrId)) return false;
  if (!isWith && inn && !corrId) return false;
  if (tgtAccNumber && document?.CorrDirection?.CorrAccNumber !== tgtAccNumber) return false;
  // The transaction's account counts only if the document has none.
  const account = document?.CorrAccNumber ?? Transaction?.CounterpartAccountNumber;
  if (tgtAccPotentialNumbers && !tgtAccPotentialNumbers.includes(account ?? '')) return false;
  return !templateId || String(document?.TemplateId) === String(templateId);
}
