/*
 * Translates between the bank's confirmation data and the models behind the form. A challenge
 * creates a new SecurityModel inside the given ConfirmationModel; the user's answer is read from
 * it into a request, and the result is written back into the same object. The functions change the
 * models they receive and return them only for chaining, so whoever holds the model sees each
 * update.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { BlockingInfoModel } from 'corvane/security/core/blocking-info.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { OtpTokenDto, OtpTokenModel } from 'corvane/security/core/otp-token.model';
import { toSecurityType } from 'corvane/security/core/security-type-groups';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { ConfirmationModel } from './confirmation.model';

export { ConfirmationModel };

/** How the bank wants the operation to be confirmed. */
export interface ConfirmDataDto {
  type: string;
  tokens?: OtpTokenDto | OtpTokenDto[];
  attempts?: number;
  /** In seconds. */
  timeout?: number | string;
  text?: string;
}

export interface ConfirmRequestDto {
  docId?: string;
  type?: SecurityTypes;
  result: string;
  tokenId?: string;
}

/** The bank's result for the user's answer. */
export interface ConfirmResultDto {
  /** The text "true" means success. */
  success: boolean | string;
  message?: string;
  leftAttempts?: number | string;
  blockingInfo?: { timeout?: number | string };
}

/**
 * Replaces the SecurityModel, so references to the former one no longer follow this confirmation.
 */
export function confirmationTypeResponseToSecurityModel(model: ConfirmationModel, data: ConfirmDataDto): ConfirmationModel {
  model.SecurityModel = createSecurityModel(data);
  readConfirmData(model.SecurityModel, data);
  return model;
}

/**
 * Overwrites all three values, so a missing attempt count or timeout becomes undefined, and a
 * missing text becomes an empty string.
 */
export function readConfirmData(security: SecurityModel, { attempts, timeout, text }: ConfirmDataDto): void {
  security.AttemptsCount = attempts;
  security.Timeout = timeout;
  security.Message = text ?? '';
}

/**
 * Must run before the result is read, which clears Input. The tokenId key exists only for one-time
 * code tokens, and its value is undefined while no token is selected.
 */
export function confirmationModelToConfirmRequest({ DocumentId, SecurityModel: security }: ConfirmationModel): ConfirmRequestDto {
  return {
    docId: DocumentId,
    type: security.Type,
    result: security.Input,
    ...(security instanceof OtpSecurityModel ? { tokenId: security.SelectedToken?.Id } : {}),
  };
}

export function confirmationResultToConfirmModel(model: ConfirmationModel, result: ConfirmResultDto): ConfirmationModel {
  readConfirmResult(model.SecurityModel, result);
  return model;
}

/** Values that are missing in the result stay as they were: without a number of attempts there may still be some. */
export function readConfirmResult(security: SecurityModel, result: ConfirmResultDto): void {
  // A missing count becomes the text "undefined" and parses to NaN, which is skipped below; "2"
  // gives 2, and 0 is kept as a real count.
  const left = parseInt(String(result.leftAttempts), 10);
  security.Success = isSet(result.success);
  security.ErrorText = result.message ?? '';
  // The code is cleared after a success as well as after a refusal, so an answer is not sent twice
  // from the model.
  security.Input = '';
  if (!Number.isNaN(left)) security.LeftAttempts = left;
  if (result.blockingInfo)
    security.BlockingInfo = Object.assign(new BlockingInfoModel(), { IsBlocked: true, Timestamp: result.blockingInfo.timeout });
}

function createSecurityModel({ type, tokens }: ConfirmDataDto): SecurityModel {
  const known = toSecurityType(type);
  // Only this type needs the subclass, which carries the token list. The bank may send one token
  // or several, hence assertArray before the mapping; none is selected here.
  if (known === SecurityTypes.OTP_TOKEN)
    return Object.assign(new OtpSecurityModel(), { OtpTokens: assertArray(tokens).map((token) => new OtpTokenModel(token)) });
  return new SecurityModel(known);
}
