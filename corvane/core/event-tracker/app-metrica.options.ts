export interface IAppMetricaOptions {
  configuration?: object;
}

/** The key and the settings with which the analytics plugin starts; the deployment configures them. */
export class AppMetricaOptions {
  static readonly Instance = new AppMetricaOptions();

  private _configuration: object = {};

  static setOptions(options?: IAppMetricaOptions): void {
    AppMetricaOptions.Instance.setOptions(options);
  }

  get Configuration(): object {
    return this._configuration;
  }

  setOptions(options?: IAppMetricaOptions): void {
    this._configuration = options?.configuration || this._configuration;
  }
}
