import { EndPoints } from 'corvane/app/app.end-points';

/** Where the bank's server answers for faster payments between companies. */
export class SbpB2bEnpoints {
  /** Connection claims and changes of the service. */
  get Connect(): string {
    return this._path('velmora/sbp_b2b/request');
  }
  get OutgoingPayment(): string {
    return this._path('velmora/sbp_b2b/outgoing_payment');
  }
  get IncomingPayment(): string {
    return this._path('velmora/sbp_b2b/incoming_payment');
  }
  /** What a payment link or a QR code asks for. */
  get OutgoingPaymentInfo(): string {
    return this._path('velmora/sbp_b2b_kafka/link/info');
  }
  get OutgoingPaymentCommision(): string {
    return this._path('velmora/sbp_b2b_kafka/commission');
  }
  /** What trade points can deal in. */
  get Mcc(): string {
    return this._path('velmora/dic/get_mcc');
  }
  /** What the company has connected. */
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
