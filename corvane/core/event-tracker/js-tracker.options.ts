/*
 * Keeps the event tracker's settings in one shared instance that starts with defaults and is
 * overwritten field by field. Callers pass a partial set of options to the static method, and the
 * getters give them out. `JsTrackerService` reads `Enable` and `Hash` at each event but the rest
 * only when it starts the tracker, so later changes of the others don't reach a running one.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IJsTrackerOptions {
  enable?: boolean;
  appName?: string;
  uuid?: string;
  timeout?: number;
  hash?: string;
  bufferSize?: number;
  useLocalTrackerScript?: boolean;
  sendModalEvents?: boolean;
}

export class JsTrackerOptions {
  static readonly Instance = new JsTrackerOptions();

  private _enable = true;
  private _appName = 'ДБО ЮЛ'; // untranslated
  private _uuid?: string;
  private _timeout = 15000;
  private _hash?: string;
  private _bufferSize = 10;
  private _useLocalTrackerScript = true;
  private _sendModalEvents = false;

  static setOptions(options?: IJsTrackerOptions): void {
    JsTrackerOptions.Instance.setOptions(options);
  }

  get Enable(): boolean {
    return this._enable;
  }

  get AppName(): string {
    return this._appName;
  }

  get Uuid(): string | undefined {
    return this._uuid;
  }

  get Timeout(): number {
    return this._timeout;
  }

  /** The project for which the tracker counts. The tracker's vendor issues it and the deployment configures it. */
  get Hash(): string | undefined {
    return this._hash;
  }

  get BufferSize(): number {
    return this._bufferSize;
  }

  /** Whether the tracker's script comes with the application; otherwise the page that hosts the application brings it. */
  get UseLocalTrackerScript(): boolean {
    return this._useLocalTrackerScript;
  }

  get SendModalEvents(): boolean {
    return this._sendModalEvents;
  }

  setOptions(options?: IJsTrackerOptions): void {
    if (!options) return;
    // Flags can't use `||` like the values below: `false || true` would turn a given `false` back
    // into `true`.
    this._enable = flagOr(this._enable, options.enable);
    // An empty text or 0 counts as not given: `timeout: 0` leaves 15000.
    this._appName = options.appName || this._appName;
    this._uuid = options.uuid || this._uuid;
    this._timeout = options.timeout || this._timeout;
    this._hash = options.hash || this._hash;
    this._bufferSize = options.bufferSize || this._bufferSize;
    this._useLocalTrackerScript = flagOr(this._useLocalTrackerScript, options.useLocalTrackerScript);
    this._sendModalEvents = flagOr(this._sendModalEvents, options.sendModalEvents);
  }
}
