/*
 * Builds the server paths for the steps of an additional factor. They are getters, so a path is
 * put together from EndPoints at each read, and the paths below AdditionalAuth follow it through
 * `this`.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** Paths for the additional factors after the password. */
export class AdditionalAuthEndPoints {
  static get AdditionalAuth(): string {
    return `${EndPoints.ClientRestPath}security/authentication/additional`;
  }

  static get AdditionalAuthOtp(): string {
    return `${this.AdditionalAuth}/otp`;
  }

  static get AdditionalAuthCertificate(): string {
    return `${this.AdditionalAuth}/sign`;
  }

  static get AdditionalAuthNotification(): string {
    return `${this.AdditionalAuth}/notification`;
  }

  static get AdditionalAuthPayControlSend(): string {
    return `${this.AdditionalAuth}/paycontrol_base/send`;
  }

  static get AdditionalAuthPayControlConfirm(): string {
    return `${this.AdditionalAuth}/paycontrol_base/confirm`;
  }

  static get AdditionalAuthPayControlCheck(): string {
    return `${this.AdditionalAuth}/paycontrol_base/check`;
  }

  static get AdditionalAuthGetDateForSigning(): string {
    // Starts from RestPath and ClientTypePrefix, as the path after it does, so a change of
    // AdditionalAuth doesn't move these two.
    return `${EndPoints.RestPath}${EndPoints.ClientTypePrefix}crypto/signature/data-to-sign/test`;
  }

  static get AdditionalAuthCheckSign(): string {
    return `${EndPoints.RestPath}${EndPoints.ClientTypePrefix}authentication/x509certificate`;
  }
}
