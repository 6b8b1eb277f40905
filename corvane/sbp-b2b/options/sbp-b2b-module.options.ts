import { SbpB2bEnpoints } from './sbp-b2b.end-points';

/** The server's side of faster payments, the same for every bank. */
export class SbpB2bModuleOptions {
  static readonly Instance = new SbpB2bModuleOptions();

  readonly EndPoints = new SbpB2bEnpoints();
}
