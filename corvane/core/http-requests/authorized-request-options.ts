import { InjectionToken } from '@angular/core';

export interface IAuthorizedRequestOptions {
  /** The session of the bank's server. */
  loginEndpoint?: string;
  logoutEndpoint?: string;
  pingEndpoint?: string;
  /** The client of the identity service. */
  GrantType?: string;
  ClientId?: string;
  ClientSecret?: string;
  Scope?: string;
  /** The client for which the bank's server issues a token on behalf of the user. */
  VornectClientId?: string;
  VornectClientSecret?: string;
  VornectScope?: string;
}

export const AUTHORIZED_REQUEST_OPTIONS = new InjectionToken<IAuthorizedRequestOptions>('AUTHORIZED_REQUEST_OPTIONS');
