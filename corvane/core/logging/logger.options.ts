/*
 * Keeps the logging settings in one shared `Instance`. `LoggerService` reads the targets only in
 * its constructor, so they must be set before it is created. The threshold and the exclusions are
 * read anew for each message or failure, so a later change of them takes effect at once.
 */
import { LogTargetSettings } from './i-log-target';
import { LogLevels } from './log-levels';

/** A failure that is expected and not worth a line; a missing field matches anything. */
export interface LoggingExclusion {
  status?: number;
  urlEndsWith?: string;
}

export interface ILoggerOptions {
  minimumLogLevel?: LogLevels;
  logTargets?: Record<string, LogTargetSettings>;
  loggingExclusions?: LoggingExclusion[];
}

export class LoggerOptions {
  static readonly Instance = new LoggerOptions();

  private _minimumLogLevel = LogLevels.DEBUG;
  private _logTargets: Record<string, LogTargetSettings> = {};
  /**
   * These hold until `setOptions` gets a list of its own, which replaces them entirely; nothing is
   * merged.
   */
  private _loggingExclusions: LoggingExclusion[] = [
    { status: 461, urlEndsWith: '/corp/login' },
    { status: 401 },
    { status: 409, urlEndsWith: '/corp/security/authentication/additional' },
    { status: 409, urlEndsWith: '/corp/security/authentication/additional?restart=true' },
    { urlEndsWith: '/event' },
  ];

  constructor(options?: ILoggerOptions) {
    this.setOptions(options);
  }

  static setOptions(options?: ILoggerOptions): void {
    LoggerOptions.Instance.setOptions(options);
  }

  get MinimumLogLevel(): LogLevels {
    return this._minimumLogLevel;
  }

  get LogTargets(): Record<string, LogTargetSettings> {
    return this._logTargets;
  }

  get LoggingExclusions(): LoggingExclusion[] {
    return this._loggingExclusions;
  }

  /**
   * Replaces only what is given. The objects and lists are kept by reference, not copied.
   */
  setOptions(options?: ILoggerOptions): void {
    if (!options) return;
    if (options.minimumLogLevel) this._minimumLogLevel = options.minimumLogLevel;
    if (options.logTargets) this._logTargets = options.logTargets;
    if (options.loggingExclusions) this._loggingExclusions = options.loggingExclusions;
  }
}
