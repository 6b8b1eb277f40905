import { flagOr } from 'corvane/core/options/option-kinds';

export interface IOAuthModuleOptions {
  realm?: string;
  clientId?: string;
  redirectUri?: string;
  tokenRefreshOffset?: number;
  useAccountLoginPage?: boolean;
  webBankingAddress?: string;
}

/** The settings with which this app signs in at the identity service. */
export class OAuthModuleOptions {
  static readonly Instance = new OAuthModuleOptions();

  private _realm = 'dboul';
  private _clientId = 'dbo';
  private _redirectUri = '/account/callback';
  private _tokenRefreshOffset = 20;
  private _useAccountLoginPage = false;
  private _webBankingAddress = '';

  constructor(options?: IOAuthModuleOptions) {
    this.setOptions(options);
  }

  static setOptions(options?: IOAuthModuleOptions): void {
    OAuthModuleOptions.Instance.setOptions(options);
  }

  get Realm(): string {
    return this._realm;
  }

  get ClientId(): string {
    return this._clientId;
  }

  /** The path of the callback page. */
  get RedirectUri(): string {
    return this._redirectUri;
  }

  /** How many seconds before its end the access token is renewed. */
  get TokenRefreshOffset(): number {
    return this._tokenRefreshOffset;
  }

  /** Nothing here reads it. */
  get UseAccountLoginPage(): boolean {
    return this._useAccountLoginPage;
  }

  /** The host of the bank's web banking. On a phone the identity service returns the user to this address, and the app intercepts it. */
  get WebBankingAddress(): string {
    return this._webBankingAddress;
  }

  setOptions(options?: IOAuthModuleOptions): void {
    if (!options) return;
    this._realm = options.realm || this._realm;
    this._clientId = options.clientId || this._clientId;
    this._redirectUri = options.redirectUri || this._redirectUri;
    this._tokenRefreshOffset = options.tokenRefreshOffset || this._tokenRefreshOffset;
    this._useAccountLoginPage = flagOr(this._useAccountLoginPage, options.useAccountLoginPage);
    this._webBankingAddress = options.webBankingAddress?.replace(/\/+$/, '') || this._webBankingAddress;
  }
}
