/*
 * Maps a document's status and signature state, taken as a pair, to a caption and a CSS class. One
 * list of captions is expanded into two tables, for payments and for claims, and the lookups
 * search the table that their flags select. Where no row fits, the callers fall back to what the
 * document itself carries.
 */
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

/** The captions of new documents say what their author has to do next. The last one is for claims, as "заявка" needs the feminine. */
const captions: [...Parameters<typeof row>, ofClaim?: string][] = [
  [DocumentStatuses.new, not_signed, 'not_signed', 'На подпись'],
  [DocumentStatuses.new, partial_signed, 'partial_signed', 'Частично подписан', 'Частично подписана'],
  [DocumentStatuses.new, for_approval, 'processing', 'На визировании'],
  [DocumentStatuses.new, signed, 'for_send', 'К отправке'],
  [DocumentStatuses.imported, not_signed, 'imported', 'Импортирован', 'Импортирована'],
  [DocumentStatuses.for_send, signed, 'for_send', 'К отправке'],
  [DocumentStatuses.send, signed, 'send', 'Отправлен', 'Отправлена'],
  [DocumentStatuses.in_progress, signed, 'in_progress', 'В обработке'],
  [DocumentStatuses.accept, signed, 'accept', 'Принят банком', 'Принята банком'],
  [DocumentStatuses.end, signed, 'success', 'Исполнен', 'Выполнена'],
  [DocumentStatuses.decline, signed, 'decline', 'Отклонен банком', 'Отклонена банком'],
  [DocumentStatuses.for_cancel, signed, 'recall', 'Ожидает отзыва'],
  [DocumentStatuses.revoked, signed, 'recall', 'Отозван', 'Отозвана'],
];
const payments = captions.map(([status, sign, style, caption]) => row(status, sign, style, caption));
/**
 * A row without a caption for claims takes the common one: in_progress reads "В обработке" in both
 * tables, while send gives "Отправлен" for payments and "Отправлена" for claims.
 */
const claims = captions.map(([status, sign, style, caption, ofClaim = caption]) => row(status, sign, style, ofClaim));

/** Companies that approve the documents of others see these as waiting for an approval, not for a signature. */
const toAcceptance = (table: MergedStatus[]) => [
  row(DocumentStatuses.to_accept, not_signed, 'processing', 'На акцепт'),
  row(DocumentStatuses.to_accept, signed, 'processing', 'На акцепт'),
  ...table,
];

/**
 * The tables are built once, when the module loads. Without isWardAccept the shared array itself
 * is returned, so a caller that sorted or changed it would change the badges everywhere.
 */
export function getMappingTable(isOrder = false, isWardAccept = false): MergedStatus[] {
  const table = isOrder ? claims : payments;
  return isWardAccept ? toAcceptance(table) : table;
}

export function getMergedStatusByStatusAndSignStatus(
  docStatus?: Status | null,
  isOrder = false,
  isWardAccept = false,
): MergedStatus | undefined {
  // Both parts must be strictly equal. The signature state has to be the numeric code, as the text
  // "2" wouldn't match signed, and a pair such as end with partial_signed finds nothing.
  return getMappingTable(isOrder, isWardAccept).find(
    ({ DocStatus, SignStatus }) => DocStatus === docStatus?.Status && SignStatus === docStatus?.SignStatus,
  );
}

export function getMergedStatusCssClass(docStatus?: Status | null, isOrder = false, isWardAccept = false): string {
  // Without a row the status itself serves as the class: draft gives "draft", and a missing status
  // gives an empty string.
  return getMergedStatusByStatusAndSignStatus(docStatus, isOrder, isWardAccept)?.CssClass ?? docStatus?.Status ?? '';
}

/** The server's own text is used when the combination has no caption. */
export function getMergedStatusCaption(docStatus?: Status | null, isOrder = false): string {
  return getMergedStatusByStatusAndSignStatus(docStatus, isOrder)?.Caption ?? docStatus?.StatusCaption ?? '';
}
