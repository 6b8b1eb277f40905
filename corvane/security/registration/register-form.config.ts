/** Which fields a registration must fill in. The consent is always one of them. */
export interface RegisterFormConfig {
  /** The code is asked for in the step after the form. */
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
  /** Comes with the picture; the user has no field for it. */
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
