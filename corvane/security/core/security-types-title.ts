/* eslint-disable @typescript-eslint/no-duplicate-enum-values -- three types are one to the user */
/** The titles of the types on the screens. Types without a title are shown by their code. */
export enum SecurityTypesTitle {
  NONE = 'NONE',
  PAYCONTROL = 'PayControl',
  PAYCONTROL_NEW = 'Paycontrol v5',
  EMULATOR = 'Эмулятор подписи Java Applet (ХЭШ MD5)',
  NOTIFY = 'Notify',
  DEVICE_ID = 'Device Id',
  INPUT_CODE = 'SMS-подпись',
  OTP_TOKEN = 'Otp Token',
  KSK = 'КСК-код',
  CRYPTO_API = 'СКЗИ',
  AKTIV_RUTOKEN = 'Рутокен',
  RUTOKEN = 'Рутокен',
  SIGN = 'Рутокен',
  JACARTA_GOST = 'JaCarta GOST',
  JACARTA = 'JaCarta',
  USER_PASSWORD = 'User password',
  USER_QUESTION = 'User question',
  WEB_MESSAGE_PRO = 'Web message pro',
}
