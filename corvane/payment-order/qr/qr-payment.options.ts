export interface IQrPaymentOptions {
  fasterPaymentsHost?: string;
}

/** How the links of other payment systems are told from everything else that a code may hold. */
export class QrPaymentOptions {
  static readonly Instance = new QrPaymentOptions();

  /** Where the links of the faster payments lead. */
  FasterPaymentsHost = 'qr.nspk.ru';

  static setOptions({ fasterPaymentsHost }: IQrPaymentOptions = {}): void {
    QrPaymentOptions.Instance.FasterPaymentsHost = fasterPaymentsHost ?? QrPaymentOptions.Instance.FasterPaymentsHost;
  }
}
