/*
 * Holds the settings of the contact persons feature in one shared instance. The static
 * `setOptions` passes on to that instance, and the persons' service takes its request paths from
 * there too.
 */
import { flagOr } from 'corvane/core/options/option-kinds';
import { EntitledPersonsEndPoints } from './entitled-persons.end-points';

export interface IEntitledPersonsModuleOptions {
  enabled?: boolean;
}

export class EntitledPersonsModuleOptions {
  static readonly Instance = new EntitledPersonsModuleOptions();

  readonly EndPoints = new EntitledPersonsEndPoints();
  private _enabled = false;

  static setOptions(options?: IEntitledPersonsModuleOptions): void {
    EntitledPersonsModuleOptions.Instance.setOptions(options);
  }

  /** Nothing here reads it. */
  get Enabled(): boolean {
    return this._enabled;
  }

  setOptions(options?: IEntitledPersonsModuleOptions): void {
    // Hands over the current value along with the new one.
    this._enabled = flagOr(this._enabled, options?.enabled);
  }
}
