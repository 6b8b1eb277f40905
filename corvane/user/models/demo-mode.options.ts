/**
 * Holds the login and password of the demo account and recognizes that account when given a pair.
 * Both must be set for demo mode to be on.
 */
export interface IDemoModeOptions {
  login?: string;
  password?: string;
}

/** The public account for a look around. */
export class DemoModeOptions {
  private _login?: string;
  private _password?: string;

  get Login(): string | undefined {
    return this._login;
  }

  get Password(): string | undefined {
    return this._password;
  }

  get IsDemoMode(): boolean {
    return !!this._login && !!this._password;
  }

  /** Only this account may go without a PIN. */
  isDemoAccount(login?: string, password?: string): boolean {
    return this.IsDemoMode && login === this._login && password === this._password;
  }

  setOptions(options?: IDemoModeOptions): void {
    // An absent or empty value keeps the earlier one, so repeated calls can add to the settings
    // but not clear them.
    this._login = filledText(options?.login) ?? this._login;
    this._password = filledText(options?.password) ?? this._password;
  }
}

function filledText(value: unknown): string | undefined {
  return typeof value === 'string' && value ? value : undefined;
}
