/** Why the phone could not recognise its user; the `code` of the failure. */
export enum FingerprintError {
  /** The prompt has been put away, by the user or by a call that came in. */
  BIOMETRIC_DISMISSED = 'BIOMETRIC_DISMISSED',
  BIOMETRIC_NOT_ENROLLED = 'BIOMETRIC_NOT_ENROLLED',
  /** The phone has no sensor, or the app may not use it. */
  BIOMETRIC_UNAVAILABLE = 'BIOMETRIC_UNAVAILABLE',
}
