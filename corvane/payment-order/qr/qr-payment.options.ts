export interface IQrPaymentOptions {
  fasterPaymentsHost?: string;
}

/** Recognises the links of other payment systems in a QR code. */
export class QrPaymentOptions {
  static readonly Instance = new QrPaymentOptions();

  /** The host of the links for faster payments. */
  FasterPaymentsHost = 'qr.nspk.ru';

  static setOptions({ fasterPaymentsHost }: IQrPaymentOptions = {}): void {
    QrPaymentOptions.Instance.FasterPaymentsHost = fasterPaymentsHost ?? QrPaymentOptions.Instance.FasterPaymentsHost;
  }
}
