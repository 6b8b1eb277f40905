import { EndPoints } from 'corvane/app/app.end-points';

/** The addresses of faster payments between companies. */
export class SbpB2bEnpoints {
  /** For claims that connect or change the service. */
  get Connect(): string {
    return this._path('velmora/sbp_b2b/request');
  }
  get OutgoingPayment(): string {
    return this._path('velmora/sbp_b2b/outgoing_payment');
  }
  get IncomingPayment(): string {
    return this._path('velmora/sbp_b2b/incoming_payment');
  }
  /** Payee, amount and purpose of a payment link or a QR code. */
  get OutgoingPaymentInfo(): string {
    return this._path('velmora/sbp_b2b_kafka/link/info');
  }
  get OutgoingPaymentCommision(): string {
    return this._path('velmora/sbp_b2b_kafka/commission');
  }
  /** The activities of trade points. */
  get Mcc(): string {
    return this._path('velmora/dic/get_mcc');
  }
  /** The accounts and trade points that the company has connected. */
  get AccountList(): string {
    return this._path('velmora/sbp_b2b/service');
  }
  /** Pages of transfers, claims and QR codes. */
  get GetPage(): string {
    return this._path('pageable/document/visual/page');
  }
  get SbpShowSettings(): string {
    return this._path('system/property?resource=SERVICES/UL');
  }
  get SbpPaymentQrCodeRequest(): string {
    return this._path('velmora/sbp_b2b/link_request');
  }
  get SbpPaymentReportPrintRequest(): string {
    return this._path('velmora/sbp_b2b/report/print');
  }
  get SbpPaymentLinkStatusRequest(): string {
    return this._path('velmora/sbp_b2b/link_status');
  }

  private _path(path: string): string {
    return EndPoints.ClientRestPath + path;
  }
}
