import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentSignStatuses } from './document-sign-statuses';
import { isAwaitingOthers } from './document-statuses';
import { getMergedStatusCaption } from './merged-statuses';

/** The status as its user reads it: a document that they have signed differs from one that they still have to sign. */
export function describeStatus({ Actions, IsOrder, Status }: Pick<DocumentBaseModel, 'Actions' | 'IsOrder' | 'Status'>): string {
  if (Status.SignStatus === DocumentSignStatuses.partial_signed && isAwaitingOthers(Actions)) return 'Ждёт других подписей';
  return getMergedStatusCaption(Status, IsOrder);
}
