import { flagOr, textOr } from 'corvane/core/options/option-kinds';

/** The settings of the actions for a row, by their names. */
export type SalaryActionSettings = Partial<Record<string, { title?: string; enabled?: boolean; ignoreAsCommon?: boolean }>>;

export interface ISalaryProjectBasicOptions {
  enabledFired?: boolean;
  employeesActions?: SalaryActionSettings;
  connectHref?: string;
  onlyConnect?: boolean;
}

export class SalaryProjectBasicOptions {
  private _enabledFired = false;
  private _employeesActions: SalaryActionSettings = {
    create_register: { title: 'Создать реестр', enabled: true },
    employee_delete: { title: 'Удалить', enabled: true },
  };
  private _connectHref = '';
  private _onlyConnect = false;

  /** Dismissed employees stay in the lists and can still be paid. */
  get EnabledFired(): boolean {
    return this._enabledFired;
  }

  get EmployeesActions(): SalaryActionSettings {
    return this._employeesActions;
  }

  /** The address of the bank's full description of the salary project. */
  get ConnectHref(): string {
    return this._connectHref;
  }

  /** Treats every company like one without a contract. */
  get OnlyConnect(): boolean {
    return this._onlyConnect;
  }

  setOptions(options?: ISalaryProjectBasicOptions): void {
    if (!options) return;
    this._enabledFired = flagOr(this._enabledFired, options.enabledFired);
    this._employeesActions = options.employeesActions ?? this._employeesActions;
    this._connectHref = textOr(this._connectHref, options.connectHref);
    this._onlyConnect = flagOr(this._onlyConnect, options.onlyConnect);
  }
}
