import { DocumentSignStatuses } from './document-sign-statuses';
import type { DocumentStatusModel } from './document-status.model';
import { DocumentStatuses } from './document-statuses';

/** The badge for a combination of status and signatures. */
export interface MergedStatus {
  DocStatus: DocumentStatuses;
  SignStatus: DocumentSignStatuses;
  CssClass: string;
  Caption: string;
}

type Status = Pick<DocumentStatusModel, 'Status' | 'SignStatus'> & { StatusCaption?: string };

const { not_signed, partial_signed, signed, for_approval } = DocumentSignStatuses;
const row = (DocStatus: DocumentStatuses, SignStatus: DocumentSignStatuses, CssClass: string, Caption: string): MergedStatus => ({
  DocStatus,
  SignStatus,
  CssClass,
  Caption,
});

/** The captions of new documents say what their author has to do next. */
const payments = [
  row(DocumentStatuses.new, not_signed, 'not_signed', 'На подпись'),
  row(DocumentStatuses.new, partial_signed, 'partial_signed', 'Частично подписан'),
  row(DocumentStatuses.new, for_approval, 'processing', 'На визировании'),
  row(DocumentStatuses.new, signed, 'for_send', 'К отправке'),
  row(DocumentStatuses.imported, not_signed, 'imported', 'Импортирован'),
  row(DocumentStatuses.for_send, signed, 'for_send', 'К отправке'),
  row(DocumentStatuses.send, signed, 'send', 'Отправлен'),
  row(DocumentStatuses.in_progress, signed, 'in_progress', 'В обработке'),
  row(DocumentStatuses.accept, signed, 'accept', 'Принят банком'),
  row(DocumentStatuses.end, signed, 'success', 'Исполнен'),
  row(DocumentStatuses.decline, signed, 'decline', 'Отклонен банком'),
  row(DocumentStatuses.for_cancel, signed, 'recall', 'Ожидает отзыва'),
  row(DocumentStatuses.revoked, signed, 'recall', 'Отозван'),
];

/** The same captions in the feminine, as "заявка" needs it. */
const claims = payments.map((status) => ({
  ...status,
  Caption: status.DocStatus === DocumentStatuses.end ? 'Выполнена' : status.Caption.replace(/(ан|ен|ят)(?= |$)/, '$1а'),
}));

/** Companies that approve the documents of others see these as waiting for an approval, not for a signature. */
const toAcceptance = (table: MergedStatus[]) => [
  row(DocumentStatuses.to_accept, not_signed, 'processing', 'На акцепт'),
  row(DocumentStatuses.to_accept, signed, 'processing', 'На акцепт'),
  ...table,
];

export function getMappingTable(isOrder = false, isWardAccept = false): MergedStatus[] {
  const table = isOrder ? claims : payments;
  return isWardAccept ? toAcceptance(table) : table;
}

export function getMergedStatusByStatusAndSignStatus(
  docStatus?: Status | null,
  isOrder = false,
  isWardAccept = false,
): MergedStatus | undefined {
  return getMappingTable(isOrder, isWardAccept).find(
    ({ DocStatus, SignStatus }) => DocStatus === docStatus?.Status && SignStatus === docStatus?.SignStatus,
  );
}

export function getMergedStatusCssClass(docStatus?: Status | null, isOrder = false, isWardAccept = false): string {
  return getMergedStatusByStatusAndSignStatus(docStatus, isOrder, isWardAccept)?.CssClass ?? docStatus?.Status ?? '';
}

/** The server's own text is used when the combination has no caption. */
export function getMergedStatusCaption(docStatus?: Status | null, isOrder = false): string {
  return getMergedStatusByStatusAndSignStatus(docStatus, isOrder)?.Caption ?? docStatus?.StatusCaption ?? '';
}
