import { assertArray } from 'corvane/core/utils/array.utils';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses, isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';

type Signed = Pick<DocumentBaseDto, 'actions' | 'signStatus' | 'status' | 'statusCaption'>;

/** The status of a transfer or a code, with its signatures. */
export function getStatusCaption({ signStatus, status, statusCaption }: Signed): string {
  const Status = findEnumValue(DocumentStatuses, status);
  return getMergedStatusCaption({ Status, SignStatus: toSignStatus(signStatus), StatusCaption: statusCaption });
}

/** Whether the user still has to sign or send it. */
export function canBeSent({ actions, status }: Signed): boolean {
  return isWithAuthor(findEnumValue(DocumentStatuses, status)) && !isAwaitingOthers(assertArray(actions));
}
