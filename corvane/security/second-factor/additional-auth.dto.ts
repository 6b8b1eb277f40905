/*
 * Describes the JSON that the additional factors of a log-in exchange with the server. Interfaces
 * check nothing at run time, so the code that reads an answer has to cope with a flag that comes
 * as true or as 'true'.
 */
import { TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { OtpTokenDto } from 'corvane/security/core/otp-token.model';

/** The next factor. */
export interface AdditionalAuthDto {
  code?: 'notification' | 'otp' | 'crypto' | 'paycontrol' | 'sign';
  remote?: boolean | string;
  tokens?: OtpTokenDto | OtpTokenDto[];
  /** The data that the user's token has to sign. */
  data?: string;
}

/** The answer when a factor was refused. */
export interface AuthResultDto {
  ok: boolean | string;
  userBlocked?: boolean | string;
  captchaRequired?: boolean | string;
  attemptCount?: number;
  /**
   * A string such as '2' is parsed before it reaches the model; an absent count becomes NaN there,
   * not 0.
   */
  leftAttempts?: number | string;
  synchronizationRequired?: boolean | string;
}

export interface NotificationRequestDto {
  code: string;
}

export interface OtpRequestDto extends NotificationRequestDto {
  tokenId?: string;
}

export interface PayControlTransactionAnswerDto {
  qrCode: string;
  transactionId: string;
}

export interface PayControlConfirmRequestDto {
  certId?: string;
  code: string;
  transactionId?: string;
}

export interface PayControlCheckDto {
  state: TransactionStateTypes;
}

export interface CertificateRequestDto {
  certId?: string;
  signature?: string;
}
