import { EndPoints } from 'corvane/app/app.end-points';

/** Where the bank lists what its clients owe the state. */
export class ChargesEndPoints {
  static readonly Instance = new ChargesEndPoints();

  get GetPageableBCDocument(): string {
    return `${EndPoints.ClientRestPath}pageable/document/visual/page`;
  }
}
