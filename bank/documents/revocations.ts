import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypeTitle } from 'corvane/document/core/document-type-title';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentCancelDto } from 'corvane/document/models/document-cancel-request';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { canBeRevoked, isSent } from './describe-document';
import { BankDocument, documentsOf, kindsOf, registerDocument } from './engine';

const type = DocumentTypes.request_cancel;

/** A request to revoke a document is itself a document: when it is signed and sent, the other one is revoked. */
export function registerRevocations(bank: Bank): void {
  const revokedBy = ({ companyId, body }: BankDocument) => documentsOf(bank).get(companyId, body['cancelDocId']);

  registerDocument(bank, {
    type,
    check: ({ cause }) => void (String(cause ?? '').trim() || refuse(400, 4002, 'Укажите причину отзыва')),
    checkSending: (request) =>
      void (canBeRevoked(revokedBy(request)) || refuse(409, 4092, 'Банк уже обработал документ: отозвать его нельзя')),
    onSent: (request) => {
      const document = revokedBy(request);
      kindsOf(bank).get(document.type)?.onRevoked?.(document);
      document.status = DocumentStatuses.revoked;
      document.declineInfo = String(request.body['cause']);
      request.status = DocumentStatuses.end;
    },
  });
}

/**
 * A document can have only one open request. If another one is made, the existing request is returned, with the new reason if it isn't
 * signed yet.
 */
export function requestRevocation(
  bank: Bank,
  companyId: string,
  login: string,
  { cancelDocId, docDate, cause }: DocumentCancelDto,
): BankDocument {
  const books = documentsOf(bank);
  const document = books.get(companyId, cancelDocId);
  if (!isSent(document)) refuse(409, 4092, 'Документ ещё не отправлен: его можно удалить');
  if (!canBeRevoked(document)) refuse(409, 4092, 'Банк уже обработал документ: отозвать его нельзя');

  const displayedFields = [
    { caption: 'Номер', value: document.number },
    { caption: 'Дата создания', value: document.createdAt, fieldType: 'DATETIME' },
  ];
  const open = books.of(companyId, type).find((request) => request.body['cancelDocId'] === document.id && !isSent(request));
  // A signed request can't be changed, only sent.
  if (open?.signatures.length) return open;
  const title = kindsOf(bank).get(document.type)?.title ?? DocumentTypeTitle[document.type] ?? 'Документ';
  const cancelDocName = `${title} № ${document.number}`;
  return books.save(companyId, login, type, { id: open?.id, cancelDocId: document.id, cancelDocName, displayedFields, docDate, cause });
}
