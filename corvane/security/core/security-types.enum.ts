/** The ways to sign or to confirm an operation, named as by the bank's server. */
export enum SecurityTypes {
  /** No confirmation is needed. */
  NONE = 'NONE',
  PAYCONTROL = 'PAYCONTROL',
  'PAYCONTROL_5.X' = 'PAYCONTROL_5.X',
  EMULATOR = 'EMULATOR',
  /** A code by SMS or push. */
  NOTIFY = 'NOTIFY',
  DEVICE_ID = 'DEVICE_ID',
  /** A code by SMS. */
  INPUT_CODE = 'INPUT_CODE',
  OTP_TOKEN = 'OTP_TOKEN',
  /** A one-time key from the key card. */
  KSK = 'KSK',
  CRYPTO_API = 'CRYPTO_API',
  AKTIV_RUTOKEN = 'AKTIV_RUTOKEN',
  RUTOKEN = 'RUTOKEN',
  SIGN = 'SIGN',
  JACARTA_GOST = 'JACARTA_GOST',
  JACARTA = 'JACARTA',
  USER_PASSWORD = 'USER_PASSWORD',
  USER_QUESTION = 'USER_QUESTION',
  WEB_MESSAGE_PRO = 'WEB_MESSAGE_PRO',
}
