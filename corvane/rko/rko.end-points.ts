import { EndPoints } from 'corvane/app/app.end-points';

/** The bank's addresses for the packages of accounts. */
export class RkoEndPoints {
  static get Tariffs(): string {
    return `${EndPoints.ClientRestPath}dic/tariffs_rko`;
  }

  /** The options that can be ordered with a package. */
  static get Options(): string {
    return `${EndPoints.ClientRestPath}dic/options_rko`;
  }

  static get Packages(): string {
    return `${EndPoints.ClientRestPath}dic/service_packages_rko`;
  }

  /** The packages of all the company's accounts. */
  static get AccountPackages(): string {
    return `${EndPoints.ClientRestPath}dic/account_packages_rko`;
  }

  /** How much of its package an account has used. */
  static get PackageLimits(): string {
    return `${EndPoints.ClientRestPath}account/package_limits`;
  }
}
