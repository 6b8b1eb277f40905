/*
 * Holds the single shared set of addresses and basic options for the salary project. Both
 * `setOptions` and `setOpions` end up changing that set in place, and a part missing from the
 * given options keeps its current values.
 */
import { ISalaryProjectBasicOptions, SalaryProjectBasicOptions } from './salary-project-basic.options';
import { SalaryEndPoint, SalaryProjectEndPoints } from './salary-project.end-points';

export interface ISalaryProjectModuleOptions {
  endpoints?: Partial<Record<SalaryEndPoint, string>>;
  basic?: ISalaryProjectBasicOptions;
}

export class SalaryProjectModuleOptions {
  static readonly Instance = new SalaryProjectModuleOptions();

  readonly EndPoints = new SalaryProjectEndPoints();
  readonly BasicOptions = new SalaryProjectBasicOptions();

  static setOptions(options?: ISalaryProjectModuleOptions): void {
    SalaryProjectModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: ISalaryProjectModuleOptions): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.BasicOptions.setOptions(options.basic);
  }
}
