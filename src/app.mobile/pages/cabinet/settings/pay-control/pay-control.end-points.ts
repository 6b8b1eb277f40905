import { EndPoints } from 'corvane/app/app.end-points';

export class PayControlEndPoints {
  static get CertInfo(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/paycontrol/info`;
  }

  /** Makes a claim of the kind that the query names. */
  static get Request(): string {
    return `${EndPoints.ClientRestPath}crypto/certificate/paycontrol/request`;
  }
}
