import { flagOr } from 'corvane/core/options/option-kinds';

export interface IOAuthModuleOptions {
  realm?: string;
  clientId?: string;
  redirectUri?: string;
  tokenRefreshOffset?: number;
  useAccountLoginPage?: boolean;
  webBankingAddress?: string;
}

/** The client that this app is to the identity service. */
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

  /** Seconds before the access token's end at which it is renewed. */
  get TokenRefreshOffset(): number {
    return this._tokenRefreshOffset;
  }

  get UseAccountLoginPage(): boolean {
    return this._useAccountLoginPage;
  }

  /** The bank's web banking (https://host): on a phone the identity service returns to its address, which the app catches. */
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
