export interface IUpdateOptions {
  androidPackageUrl?: string;
  iosStoreUrl?: string;
}

/** The addresses of new versions of the app. Without an address no update is offered. */
export class UpdateOptions {
  static readonly Instance = new UpdateOptions();

  private _androidPackageUrl = '';
  private _iosStoreUrl = '';

  static setOptions(options?: IUpdateOptions): void {
    UpdateOptions.Instance.setOptions(options);
  }

  /** The direct download of the new APK. */
  get AndroidPackageUrl(): string {
    return this._androidPackageUrl;
  }

  /** The app's page in the App Store. */
  get IosStoreUrl(): string {
    return this._iosStoreUrl;
  }

  setOptions(options?: IUpdateOptions): void {
    this._androidPackageUrl = options?.androidPackageUrl || this._androidPackageUrl;
    this._iosStoreUrl = options?.iosStoreUrl || this._iosStoreUrl;
  }
}
