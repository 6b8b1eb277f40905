import { EndPoints } from 'corvane/app/app.end-points';

/** The identity service's own API. */
export class IdentityEndPoints {
  static RegisterClientPath = 'api/user/register';
  static RegisterAgentPath = '';

  static get Token(): string {
    return `${EndPoints.IdentityServerPath}connect/token`;
  }

  static get Revoke(): string {
    return `${EndPoints.IdentityServerPath}connect/revocation`;
  }

  static get UserInfo(): string {
    return `${EndPoints.IdentityServerPath}connect/userinfo`;
  }

  static get MyInfo(): string {
    return `${EndPoints.IdentityServerPath}api/user/myinfo`;
  }

  static get CheckByPhone(): string {
    return `${EndPoints.IdentityServerPath}api/user/checkbyphone`;
  }

  static get RegisterClient(): string {
    return EndPoints.IdentityServerPath + IdentityEndPoints.RegisterClientPath;
  }

  static get RegisterAgent(): string {
    return EndPoints.IdentityServerPath + IdentityEndPoints.RegisterAgentPath;
  }

  static get LoginChange(): string {
    return `${EndPoints.IdentityServerPath}api/user/changelogin`;
  }

  /** At the bank's server, which confirms to the identity service who is signed in. */
  static get VornectOnBehalfOfToken(): string {
    return `${EndPoints.ClientRestPath}oauth/authorize`;
  }

  static get PasswordRule(): string {
    return `${EndPoints.IdentityServerPath}api/setting/passwordrules`;
  }

  static get SaveUserUtm(): string {
    return `${EndPoints.IdentityServerPath}api/utm/saveUserUtm`;
  }
}
