/*
 * Builds the request addresses for suggestions by putting the kind of data behind a base path.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { FormControlsModuleOptions } from './form-controls-module.options';

const suggestPath = 'dadata/suggestions/suggestions/api/4_1/rs/suggest/';

/** The suggestion service, which is reached through the bank's server. */
export class FormControlsDaDataEndPoints {
  static get Address(): string {
    return `${EndPoints.ClientRestPath}${suggestPath}address`;
  }

  static get Fio(): string {
    return `${this.basePath}fio`;
  }

  static get Mail(): string {
    return `${this.basePath}email`;
  }

  static get Country(): string {
    return `${this.basePath}country`;
  }

  static get Party(): string {
    return `${this.basePath}party`;
  }

  /**
   * The settings are read at each access, so an endpoint that is set later still counts. An empty
   * endpoint falls back to the client path.
   */
  private static get basePath(): string {
    return FormControlsModuleOptions.Instance.Endpoint || EndPoints.ClientRestPath + suggestPath;
  }
}
