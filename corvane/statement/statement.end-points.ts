import { EndPoints } from 'corvane/app/app.end-points';

const path = 'statement';

/** Statements by account numbers, those by schedule, and the purposes of self-collection. */
export class StatementEndPoints {
  /** Lists what has been requested, and takes new requests. */
  static get Requests(): string {
    return `${EndPoints.ClientRestPath}${path}/requests`;
  }

  static get RequestFile(): string {
    return `${EndPoints.ClientRestPath}${path}/requests/file`;
  }

  static get RequestEmail(): string {
    return `${EndPoints.ClientRestPath}${path}/requests/email`;
  }

  static get Regular(): string {
    return `${EndPoints.ClientRestPath}${path}/regular`;
  }

  /** The times of day at which the bank mails. */
  static get RegularTimes(): string {
    return `${EndPoints.ClientRestPath}${path}/regular/times`;
  }

  /** The payments whose purpose may still be changed, and the wordings that it may get. */
  static get SelfCollection(): string {
    return `${EndPoints.ClientRestPath}${path}/self_collection`;
  }

  static get SelfCollectionPurposes(): string {
    return `${EndPoints.ClientRestPath}${path}/self_collection/purposes`;
  }
}
