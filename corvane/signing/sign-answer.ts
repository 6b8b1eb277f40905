import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorBodyDto, ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { PayControlTransactionDto } from 'corvane/security/core/pay-control-transaction.model';
import type { SecurityModel } from 'corvane/security/core/security.model';
import { ConfirmDataDto, ConfirmResultDto, readConfirmData, readConfirmResult } from 'corvane/security/confirmation/confirmation-mapping';

/** What the bank wants before it takes a signature; for the confirmation application a transaction for each document. */
export interface SignChallengeDto extends ConfirmDataDto {
  transactions?: PayControlTransactionDto[];
}

export type SignAnswerDto = ConfirmResultDto | ErrorBodyDto;

export function readCodeChallenge(security: SecurityModel | undefined, answer: SignChallengeDto | ErrorBodyDto): void {
  if (isErrorBody(answer)) throw new ErrorModel(answer);
  if (!security) return;
  readConfirmData(security, answer);
  if (security instanceof PayControlSecurityModel) security.setTransaction(answer.transactions);
}

/** The bank answers a wrong code with a plain text. */
export function readCodeAnswer(security: SecurityModel | undefined, answer: SignAnswerDto | string): void {
  if (!security) return;
  if (typeof answer === 'string') return refuse(security, answer);
  if (!isErrorBody(answer)) return readConfirmResult(security, answer);

  const error = new ErrorModel(answer);
  if (error.ErrorCode !== ApplicationErrors.DocumentsCanNotBeSent) throw error;
  security.Success = true;
  security.ErrorText = error.ErrorText ?? '';
}

/** A text names no number of attempts: count them, and leave it to the bank to say that none is left. */
function refuse(security: SecurityModel, text: string): void {
  const left = security.LeftAttempts ?? security.AttemptsCount;
  security.Success = false;
  security.Input = '';
  security.ErrorText = text;
  if (left !== undefined) security.LeftAttempts = Math.max(left - 1, 1);
}
