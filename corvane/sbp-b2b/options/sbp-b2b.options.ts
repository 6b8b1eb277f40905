interface SbpB2bOptionsArgs {
  enabled?: boolean;
  isOnlyIncomingPayments?: boolean;
}

/** The settings for faster payments. */
export class SbpB2bOptions {
  static readonly Instance = new SbpB2bOptions();

  Enabled = false;
  /** Companies can receive faster payments, but not send them. */
  IsOnlyIncomingPayments = false;

  static setOptions(options?: SbpB2bOptionsArgs): void {
    this.Instance.setOptions(options);
  }

  setOptions({ enabled, isOnlyIncomingPayments }: SbpB2bOptionsArgs = {}): void {
    if (typeof enabled === 'boolean') this.Enabled = enabled;
    if (typeof isOnlyIncomingPayments === 'boolean') this.IsOnlyIncomingPayments = isOnlyIncomingPayments;
  }
}
