import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorBodyDto, ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { PayControlTransactionDto } from 'corvane/security/core/pay-control-transaction.model';
import type { SecurityModel } from 'corvane/security/core/security.model';
import { ConfirmDataDto, ConfirmResultDto, readConfirmData, readConfirmResult } from 'corvane/security/confirmation/confirmation-mapping';

/** What the bank needs for the signature, such as a code. For the confirmation application it has a transaction for each document. */
export interface SignChallengeDto extends ConfirmDataDto {
  transactions?: PayControlTransactionDto | PayControlTransactionDto[];
}

/** The bank has signed, unless the answer says `false` (or 0) or blocks the user. It may also be empty. */
export type SignAnswerDto = Partial<ConfirmResultDto> | ErrorBodyDto | null;

export function readCodeChallenge(security: SecurityModel | undefined, answer: SignChallengeDto | ErrorBodyDto): void {
  if (isErrorBody(answer)) throw new ErrorModel(answer);
  if (!security) return;
  readConfirmData(security, answer);
  if (security instanceof PayControlSecurityModel) security.setTransaction(answer.transactions);
}

/** After a wrong code the bank answers with a plain text. */
export function readCodeAnswer(security: SecurityModel | undefined, answer: SignAnswerDto | string): void {
  if (!security) return;
  if (typeof answer === 'string') return refuse(security, answer);
  if (!isErrorBody(answer)) {
    const said = answer?.success ?? !answer?.blockingInfo;
    return readConfirmResult(security, { ...answer, success: !['false', '0'].includes(String(said).toLowerCase()) });
  }

  const error = new ErrorModel(answer);
  if (error.ErrorCode !== ApplicationErrors.DocumentsCanNotBeSent) throw error;
  security.Success = true;
  security.ErrorText = error.ErrorText ?? '';
}

/** The text doesn't say how many attempts are left, so they are counted here. At least 1 stays, as only the bank blocks the user. */
function refuse(security: SecurityModel, text: string): void {
  const left = security.LeftAttempts ?? security.AttemptsCount;
  security.Success = false;
  security.Input = '';
  security.ErrorText = text;
  if (left !== undefined) security.LeftAttempts = Math.max(left - 1, 1);
}
