/*
 * Keeps one shared set of core options: the static setter hands its options to the single
 * instance, which merges them into its lasting CoreOptions object.
 */
import { CoreOptions, ICoreOptions } from './core.options';

export class CoreModuleOptions {
  static readonly Instance = new CoreModuleOptions();

  readonly CoreOptions = new CoreOptions();

  static setOptions(options?: { coreOptions?: ICoreOptions }): void {
    CoreModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: { coreOptions?: ICoreOptions }): void {
    this.CoreOptions.setOptions(options?.coreOptions);
  }
}
