/*
 * Keeps the template module's settings in one shared instance: the paths of its requests and the
 * switch for the bank's schedule texts. The static setOptions hands the given options to that
 * instance, which passes each part to its owner.
 */
import { flagOr } from 'corvane/core/options/option-kinds';
import { TemplateEndPoints, TemplateEndPointsOptions } from './template.end-points';

interface TemplateOptionsArgs {
  onRegularTemplate?: boolean;
}

class TemplateOptions {
  /** The bank sends its own texts for a schedule, and the date of the next payment. */
  OnRegularTemplate = false;

  setOptions(options?: TemplateOptionsArgs): void {
    this.OnRegularTemplate = flagOr(this.OnRegularTemplate, options?.onRegularTemplate);
  }
}

export interface TemplateModuleOptionsArgs {
  endpoints?: TemplateEndPointsOptions;
  basic?: TemplateOptionsArgs;
}

export class TemplateModuleOptions {
  /**
   * Made while the module loads, so the class TemplateOptions has to stand above it.
   */
  static readonly Instance = new TemplateModuleOptions();

  /**
   * The same object as TemplateEndPoints.Instance, so new paths reach its direct users, too.
   */
  readonly EndPoints = TemplateEndPoints.Instance;
  readonly TemplateOptions = new TemplateOptions();

  static setOptions(options?: TemplateModuleOptionsArgs): void {
    TemplateModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: TemplateModuleOptionsArgs): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.TemplateOptions.setOptions(options.basic);
  }
}
