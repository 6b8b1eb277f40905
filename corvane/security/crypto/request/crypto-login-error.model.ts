/*
 * Tells the caller which token is locked. CryptoService throws it in place of a connector's
 * not-logged-in failure, so that the PIN can be asked for and the login addressed to the same
 * DeviceId and Type.
 */
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

/** The token needs its PIN before it can go on. */
export class CryptoLoginErrorModel extends ErrorModel {
  constructor(
    readonly DeviceId: string,
    readonly Type: SecurityTypes,
  ) {
    super();
    this.ErrorCode = ApplicationErrors.CryptoProviderNotLoggedIn;
    this.ErrorText = 'Введите PIN-код токена';
  }
}
