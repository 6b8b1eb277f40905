import { EndPoints } from 'corvane/app/app.end-points';
import { OAuthModuleOptions } from './oauth-module.options';

/** The identity service's addresses for the present realm. */
export class OAuthEndPoints {
  static get KeycloakAuth(): string {
    return `${this.protocol}auth`;
  }

  static get GetToken(): string {
    return `${this.protocol}token`;
  }

  static get KeycloakLogout(): string {
    return `${this.protocol}logout`;
  }

  private static get protocol(): string {
    return `${EndPoints.KeycloakEndpoint}realms/${OAuthModuleOptions.Instance.Realm}/protocol/openid-connect/`;
  }
}
