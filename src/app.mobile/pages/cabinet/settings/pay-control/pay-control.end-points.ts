import { EndPoints } from 'corvane/app/app.end-points';

export class PayControlEndPoints {
  static get CertInfo(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/paycontrol/info`;
  }

  /** Creates a claim; the query names its kind. */
  static get Request(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/paycontrol/request`;
  }
}
