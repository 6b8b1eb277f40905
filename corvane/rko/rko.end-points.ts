import { EndPoints } from 'corvane/app/app.end-points';

/** Where the bank answers for the packages under which it serves accounts. */
export class RkoEndPoints {
  static get Tariffs(): string {
    return `${EndPoints.ClientRestPath}dic/tariffs_rko`;
  }

  /** What can be had on top of a package. */
  static get Options(): string {
    return `${EndPoints.ClientRestPath}dic/options_rko`;
  }

  static get Packages(): string {
    return `${EndPoints.ClientRestPath}dic/service_packages_rko`;
  }

  /** How much of its package an account has used. */
  static get PackageLimits(): string {
    return `${EndPoints.ClientRestPath}account/package_limits`;
  }
}
