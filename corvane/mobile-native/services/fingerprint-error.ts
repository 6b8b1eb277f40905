/** Why the phone couldn't recognise its user. It is the `code` of the error. */
export enum FingerprintError {
  /** The prompt was closed, by the user or by a phone call. */
  BIOMETRIC_DISMISSED = 'BIOMETRIC_DISMISSED',
  BIOMETRIC_NOT_ENROLLED = 'BIOMETRIC_NOT_ENROLLED',
  /** The phone has no sensor, or the app may not use it. */
  BIOMETRIC_UNAVAILABLE = 'BIOMETRIC_UNAVAILABLE',
}
