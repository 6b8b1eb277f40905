import { EndPoints } from 'corvane/app/app.end-points';

const path = 'documents/enquiry_request';

/** What the enquiries ask beside the common road of documents. */
export class EnquiryEndPoints {
  /** What the bank will take for one. */
  static get Fee(): string {
    return `${EndPoints.ClientRestPath}${path}/fee`;
  }

  /** From which accounts each type can be paid. */
  static get Types(): string {
    return `${EndPoints.ClientRestPath}${path}/types`;
  }
}
