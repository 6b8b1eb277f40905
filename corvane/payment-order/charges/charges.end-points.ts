import { EndPoints } from 'corvane/app/app.end-points';

/** The addresses of the state's charges. */
export class ChargesEndPoints {
  static readonly Instance = new ChargesEndPoints();

  get GetPageableBCDocument(): string {
    return `${EndPoints.ClientRestPath}pageable/document/visual/page`;
  }
}
