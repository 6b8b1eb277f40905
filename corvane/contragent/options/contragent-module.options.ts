/*
 * Holds the settings of the counterparties' module in one shared instance. The static method
 * passes the options to that instance, which hands each section to the object that keeps it, so
 * those objects are changed in place and references to them stay valid.
 */
import { flagOr } from 'corvane/core/options/option-kinds';
import { ContragentFormOptions, IContragentFormOptions } from './contragent-form.options';
import { ContragentEndPoints, ContragentEndPointsOptions } from './contragent.end-points';

export interface IContragentModuleOptions {
  endpoints?: ContragentEndPointsOptions;
  contragentFormOptions?: IContragentFormOptions;
  enabled?: boolean;
}

export class ContragentModuleOptions {
  static readonly Instance = new ContragentModuleOptions();

  readonly EndPoints = new ContragentEndPoints();
  readonly ContragentFormOptions = new ContragentFormOptions();
  Enabled?: boolean;

  static setOptions(options?: IContragentModuleOptions | null): void {
    ContragentModuleOptions.Instance.setOpions(options);
  }

  /**
   * Can be called repeatedly: a path that is absent from the new options keeps its present value,
   * and without options nothing changes.
   */
  setOpions(options?: IContragentModuleOptions | null): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.ContragentFormOptions.setOptions(options.contragentFormOptions);
    this.Enabled = flagOr(this.Enabled, options.enabled);
  }
}
