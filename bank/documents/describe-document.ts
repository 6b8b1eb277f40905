import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { toBankDay } from './bank-day';
import { BankDocument } from './document-kind';

/** The author can still change or delete the document. */
const withAuthor = [DocumentStatuses.new, DocumentStatuses.draft, DocumentStatuses.imported];
/** The bank has the document, but hasn't carried it out yet. */
const underWay = [DocumentStatuses.deffered, DocumentStatuses.send, DocumentStatuses.in_progress, DocumentStatuses.accept];

export const captions: Partial<Record<DocumentStatuses, string>> = {
  new: 'Новый',
  draft: 'Черновик',
  imported: 'Импортирован',
  send: 'Отправлен',
  accept: 'Принят банком',
  deffered: 'Отложен',
  in_progress: 'В обработке',
  end: 'Исполнен',
  decline: 'Отклонен банком',
  revoked: 'Отозван',
};

/** These are revoked by a letter, as currency control wants to know the reason. */
const revokedByLetter = [
  DocumentTypes.dealpass_change_181,
  DocumentTypes.dealpass_contr_181,
  DocumentTypes.dealpass_cred_181,
  DocumentTypes.inq_curr_181,
];

/** Flags that are returned as text, whichever way they were sent. */
const writtenFlags = ['allAcc', 'closedAcc', 'incomingPayments'];

/** Flags that are sent as "1" and returned as "true". */
const countedFlags = ['turnoversPerDay', 'leftovers', 'zeroTurnovers', 'generateWhenEmpty'];

const sending = ['sign_and_send'];

/** The bank calls a copy of these documents `create`. */
const copiedAnew = [DocumentTypes.doc_platpor, DocumentTypes.doc_platpor_curr];

const signCaptions: Partial<Record<DocumentSignStatuses, string>> = {
  [DocumentSignStatuses.not_signed]: 'Не подписан',
  [DocumentSignStatuses.partial_signed]: 'Частично подписан',
  [DocumentSignStatuses.signed]: 'Подписан',
};

export function isSent({ status }: BankDocument): boolean {
  return !withAuthor.includes(status);
}

export function isMadeByBank({ createdBy }: BankDocument): boolean {
  return createdBy === 'bank';
}

export function canBeRevoked({ status }: BankDocument): boolean {
  return underWay.includes(status);
}

/** The document as the app reads it, with the actions that this user may take. */
export function describeDocument(document: BankDocument, login: string, isSigned: boolean, maySend = true): object {
  const { id, module, type, number, status, signatures, declineInfo, companyId, createdAt, body } = document;
  const signStatus = isSigned
    ? DocumentSignStatuses.signed
    : signatures.length
      ? DocumentSignStatuses.partial_signed
      : DocumentSignStatuses.not_signed;
  return {
    docDate: toBankDay(createdAt),
    ...body,
    ...Object.fromEntries(writtenFlags.filter((name) => name in body).map((name) => [name, String(body[name])])),
    ...Object.fromEntries(countedFlags.filter((name) => name in body).map((name) => [name, String(body[name] === '1')])),
    id,
    docModule: module,
    docType: type,
    docNumber: number,
    clientId: companyId,
    status,
    statusCaption: captions[status] ?? status,
    signStatus,
    signStatusCaption: signCaptions[signStatus],
    complete: String(status === DocumentStatuses.end),
    forSign: String(!isSent(document) && !isSigned),
    declineInfo,
    actions: listActions(document, login, isSigned).filter(
      (action) => (action !== 'delete' || !isMadeByBank(document)) && (maySend || !sending.includes(action)),
    ),
  };
}

/** A payment can be saved as a template. */
function listUses({ body, type }: BankDocument): string[] {
  const isTemplateWanted = type === DocumentTypes.doc_platpor && Number(body['corrType']) !== ContragentTypes.SELF && !body['templateId'];
  return isTemplateWanted ? ['create_template'] : [];
}

function listActions(document: BankDocument, login: string, isSigned: boolean): string[] {
  const always = ['view', copiedAnew.includes(document.type) ? 'create' : 'copy', 'print', ...listUses(document)];
  if (canBeRevoked(document)) return [...always, revokedByLetter.includes(document.type) ? 'send_mail_cancel' : 'request_cancel'];
  if (isSent(document)) return always;
  if (document.status === DocumentStatuses.draft) return [...always, 'update', 'delete'];
  const isOwnSignatureThere = document.signatures.some((signature) => signature.login === login);
  if (isOwnSignatureThere) return [...always, 'delete', 'delete_sign', ...(isSigned ? ['send'] : [])];
  return [
    ...always,
    ...(document.signatures.length ? [] : ['update']),
    'delete',
    ...(isSigned ? ['send'] : ['sign_on_client', 'sign_and_send']),
  ];
}
