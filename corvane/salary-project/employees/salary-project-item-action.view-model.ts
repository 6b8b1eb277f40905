import type { SalaryActionSettings } from 'corvane/salary-project/options/salary-project-basic.options';

/** An action for a row of a list. */
export class SalaryProjectItemActionViewModel {
  Value?: string;
  Action?: string;
  Title?: string;
  /** Not available for several rows at once. */
  IgnoreAsCommon?: boolean;
  Enabled = true;

  constructor(name: string, settings?: SalaryActionSettings[string]) {
    if (!settings) return;
    this.Value = this.Action = name;
    this.Title = settings.title;
    this.IgnoreAsCommon = Boolean(settings.ignoreAsCommon);
    this.Enabled = settings.enabled ?? true;
  }

  /** The named actions, without those that the bank has switched off. */
  static prepareDataWithFilter(actions?: string[], settings: SalaryActionSettings = {}): SalaryProjectItemActionViewModel[] {
    return (actions ?? [])
      .filter((name) => settings[name]?.enabled)
      .map((name) => new SalaryProjectItemActionViewModel(name, settings[name]));
  }

  static prepareData(settings: SalaryActionSettings = {}): SalaryProjectItemActionViewModel[] {
    return Object.entries(settings)
      .filter(([, action]) => action)
      .map(([name, action]) => new SalaryProjectItemActionViewModel(name, action));
  }
}
