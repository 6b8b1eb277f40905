import { EndPoints } from 'corvane/app/app.end-points';

const path = 'statement';

/** Paths for statements by account numbers, regular statements, and the purposes of self-collections. */
export class StatementEndPoints {
  /** Lists ordered statements, and accepts new orders. */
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

  /** The times of day at which the bank sends its e-mails. */
  static get RegularTimes(): string {
    return `${EndPoints.ClientRestPath}${path}/regular/times`;
  }

  /** The payments whose purpose can still be changed, and the wordings to choose from. */
  static get SelfCollection(): string {
    return `${EndPoints.ClientRestPath}${path}/self_collection`;
  }

  static get SelfCollectionPurposes(): string {
    return `${EndPoints.ClientRestPath}${path}/self_collection/purposes`;
  }
}
