/*
 * Carries a login and password from the form to the request, starting from the app's defaults
 * where these are set.
 */
import { AppOptions } from 'corvane/app/app.options';

export interface LoginModelDto {
  login: string;
  password: string;
  rememberMe: boolean;
}

export class LoginModel {
  Login = '';
  Password = '';

  static createDefault(): LoginModel {
    const { DefaultLogin, DefaultPassword } = AppOptions.Instance;
    const model = new LoginModel();
    model.Login = DefaultLogin ?? '';
    model.Password = DefaultPassword ?? '';
    return model;
  }

  /**
   * Here rememberMe is fixed to true, unlike in RegisterModel.toDtoLogin.
   */
  toDto(): LoginModelDto {
    return { login: this.Login, password: this.Password, rememberMe: true };
  }
}
