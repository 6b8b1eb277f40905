import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isRecent } from 'corvane/document/awaited-claims.service';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAtWork, isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { describeAwaitingOthers } from 'corvane/document/form/document-outcome';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export function isUnfinished(claim: DocumentBaseModel): boolean {
  const { Status } = claim.Status;
  return isWithAuthor(Status) || (isAtWork(Status) && isRecent(claim));
}

/** The claims that wait for signatures or for the bank. Signed ones come first. */
export function onlyUnfinished<T extends DocumentBaseModel>(claims: T[]): T[] {
  const isUntouched = ({ Status }: T) => Number(Status.SignStatus === DocumentSignStatuses.not_signed);
  return claims.filter(isUnfinished).sort((one, other) => isUntouched(one) - isUntouched(other));
}

/** Thrown in place of opening a form: the company already has such a claim. */
export class ClaimIsThereError extends ErrorModel {
  constructor(readonly claim: DocumentBaseModel) {
    super();
    this.ErrorText = isAwaitingOthers(claim.Actions) ? describeAwaitingOthers(true) : 'Такая заявка уже есть';
  }
}
