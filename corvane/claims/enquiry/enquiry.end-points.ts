import { EndPoints } from 'corvane/app/app.end-points';

const path = 'documents/enquiry_request';

/** Paths for enquiries, in addition to those for all documents. */
export class EnquiryEndPoints {
  /** The bank's fee for an enquiry. */
  static get Fee(): string {
    return `${EndPoints.ClientRestPath}${path}/fee`;
  }

  /** The accounts that can pay for each type. */
  static get Types(): string {
    return `${EndPoints.ClientRestPath}${path}/types`;
  }
}
