/*
 * Keeps the banner switch in one shared instance. It starts as false, and setOptions passes the
 * current value on as the fallback for a missing option.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IBannersOptions {
  bannerCrm?: boolean;
}

export class BannersModuleOptions {
  static readonly Instance = new BannersModuleOptions();

  private _bannerCrm = false;

  static setOptions(options?: IBannersOptions): void {
    BannersModuleOptions.Instance.setOptions(options);
  }

  /** The bank has offers for single companies. */
  get BannerCrm(): boolean {
    return this._bannerCrm;
  }

  setOptions(options?: IBannersOptions): void {
    this._bannerCrm = flagOr(this._bannerCrm, options?.bannerCrm);
  }
}
