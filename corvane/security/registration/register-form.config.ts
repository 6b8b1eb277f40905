/** The fields that are required in a registration. The consent always is. */
export interface RegisterFormConfig {
  /** The code is requested in a separate step after the form. */
  AuthCodeRequired?: boolean;
  CardNumberRequired?: boolean;
  AccNumberRequired?: boolean;
  CardSecretWordRequired?: boolean;
  CardExpDateRequired?: boolean;
  PassportNumberRequired?: boolean;
  PassportSeriesRequired?: boolean;
  PasswordRequired?: boolean;
  PhoneNumberRequired?: boolean;
  PhoneSmsNumberRequired?: boolean;
  UserNameRequired?: boolean;
  CaptchaAnswer?: boolean;
  /** Comes with the captcha and has no field for the user. */
  CaptchaEncodedAnswer?: boolean;
  RegisterModeRequired?: boolean;
}

export const defaultRegisterFormConfig: RegisterFormConfig = {
  AuthCodeRequired: false,
  CardNumberRequired: true,
  AccNumberRequired: false,
  CardSecretWordRequired: false,
  CardExpDateRequired: false,
  PassportNumberRequired: true,
  PassportSeriesRequired: true,
  PasswordRequired: false,
  PhoneNumberRequired: true,
  PhoneSmsNumberRequired: false,
  UserNameRequired: true,
  CaptchaAnswer: true,
  CaptchaEncodedAnswer: false,
  RegisterModeRequired: false,
};
