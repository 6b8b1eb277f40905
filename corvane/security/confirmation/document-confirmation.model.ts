/*
 * Converts the bank's confirmation data for a document: the type goes through toSecurityType, a
 * missing text becomes an empty string, and attempts and timeout are copied unchanged, so they may
 * be undefined.
 */
import { toSecurityType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { ConfirmDataDto } from './confirmation-mapping';

/** How the bank wants a document to be confirmed. */
export class DocumentConfirmationModel {
  Type?: SecurityTypes;
  Message: string;
  AttemptsCount?: number;
  Timeout?: number | string;

  constructor({ type, text, attempts, timeout }: ConfirmDataDto) {
    this.Type = toSecurityType(type);
    this.Message = text ?? '';
    this.AttemptsCount = attempts;
    this.Timeout = timeout;
  }
}
