/*
 * Holds one set of dictionary end points for the whole app; options change it in place, so paths
 * read afterwards through Instance follow them.
 */
import { DictionaryEndPoints, DictionaryEndPointsOptions } from './dictionary.end-points';

export interface DictionaryOptions {
  endpoints?: DictionaryEndPointsOptions;
}

export class DictionaryModuleOptions {
  static readonly Instance = new DictionaryModuleOptions();

  readonly EndPoints = new DictionaryEndPoints();

  static setOptions(options?: DictionaryOptions): void {
    DictionaryModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: DictionaryOptions): void {
    if (options) this.EndPoints.setOptions(options.endpoints);
  }
}
