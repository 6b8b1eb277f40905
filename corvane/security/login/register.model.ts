/*
 * Collects the entries of a registration and turns them into two request bodies: one for the
 * registration itself and one for signing in with the same user name and password. Texts left
 * empty are omitted from the first, while the second needs both of its strings.
 */
import { LoginModelDto } from './login.model';

export interface RegisterDto {
  agreeRules: boolean;
  username?: string;
  passwd?: string;
  docSer?: string;
  docNum?: string;
  phone?: string;
  phoneSms?: string;
  cardSecretWord?: string;
  cardExpDate?: string;
  captchaAnswer?: string;
  captchaEncodedAnswer?: string;
  mode?: number;
  accNumber?: string;
  cardNumber?: string;
}

/** What a client enters to register by themselves. */
export class RegisterModel {
  IsAgree = false;
  UserName?: string;
  Password?: string;
  PassportSeries?: string;
  PassportNumber?: string;
  PhoneNumber?: string;
  PhoneSmsNumber?: string;
  CardSecretWord?: string;
  CardExpDate?: string;
  CaptchaAnswer?: string;
  CaptchaEncodedAnswer?: string;
  /** 0: the client is identified by a card, 1: by an account. */
  RegisterMode?: number;
  AccNumber?: string;
  CardNumber?: string;

  toDto(): RegisterDto {
    const optional: Omit<RegisterDto, 'agreeRules'> = {
      username: this.UserName,
      passwd: this.Password,
      docSer: this.PassportSeries,
      docNum: this.PassportNumber,
      phone: this.PhoneNumber,
      phoneSms: this.PhoneSmsNumber,
      cardSecretWord: this.CardSecretWord,
      cardExpDate: this.CardExpDate,
      captchaAnswer: this.CaptchaAnswer,
      captchaEncodedAnswer: this.CaptchaEncodedAnswer,
      mode: this.RegisterMode,
      accNumber: this.AccNumber,
      cardNumber: this.CardNumber,
    };
    // The consent stands outside the filter, which would drop it while it is false. With just
    // UserName set to 'anna' the result is { agreeRules: false, username: 'anna' }.
    return { agreeRules: this.IsAgree, ...Object.fromEntries(Object.entries(optional).filter(([, value]) => value)) };
  }

  /**
   * Missing values become empty strings, as LoginModelDto requires both.
   */
  toDtoLogin(): LoginModelDto {
    return { login: this.UserName ?? '', password: this.Password ?? '', rememberMe: false };
  }
}
