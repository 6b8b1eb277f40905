export enum AuthTypes {
  /** A session of the bank's server, begun with login and password. */
  Session = 'Session',
  /** Tokens of the identity service. */
  OAuth = 'OAuth',
}

export enum ClientTypes {
  Fl = 'Fl',
  /** Companies and sole proprietors. */
  Ul = 'Ul',
}

interface AppSettingsArgs {
  authType?: AuthTypes;
  clientType?: ClientTypes;
}

export class AppSettings {
  static readonly Instance = new AppSettings();

  AuthType = AuthTypes.Session;
  ClientType = ClientTypes.Ul;

  static setOptions(options?: AppSettingsArgs): void {
    AppSettings.Instance.setOptions(options);
  }

  setOptions(options?: AppSettingsArgs): void {
    if (options?.authType) this.AuthType = options.authType;
    if (options?.clientType) this.ClientType = options.clientType;
  }
}
