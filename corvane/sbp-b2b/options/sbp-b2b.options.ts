interface SbpB2bOptionsArgs {
  enabled?: boolean;
  isOnlyIncomingPayments?: boolean;
}

/** What the bank offers of faster payments. */
export class SbpB2bOptions {
  static readonly Instance = new SbpB2bOptions();

  Enabled = false;
  /** Companies are paid by them, but don't pay. */
  IsOnlyIncomingPayments = false;

  static setOptions(options?: SbpB2bOptionsArgs): void {
    this.Instance.setOptions(options);
  }

  setOptions({ enabled, isOnlyIncomingPayments }: SbpB2bOptionsArgs = {}): void {
    if (typeof enabled === 'boolean') this.Enabled = enabled;
    if (typeof isOnlyIncomingPayments === 'boolean') this.IsOnlyIncomingPayments = isOnlyIncomingPayments;
  }
}
