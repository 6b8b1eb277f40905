/*
 * Prints log messages to the browser console, one call for each message; `setupLogTarget` stores
 * the threshold and the tag that `write` uses.
 */
import { ILogTarget, LogArgs, LogTargetSettings } from './i-log-target';
import { LogLevels } from './log-levels';

export class ConsoleLogTarget implements ILogTarget {
  readonly Name = 'console';

  private _prefix = '';
  private _logLevel = LogLevels.DEBUG;

  write(logLevel: LogLevels, message: string, fullMessage?: unknown, args: LogArgs = {}): void {
    // A higher number is less severe: with the threshold ERROR (3), a WARN (4) is dropped.
    if (logLevel > this._logLevel) return;
    const tag = `[${this._prefix || 'APP'}][${LogLevels[logLevel]}]: `;
    const extras = Object.entries(args).map(([name, value]) => `${name}=${value}`);
    console.log(tag, message, ...(fullMessage === undefined ? [] : [fullMessage]), ...extras);
  }

  setupLogTarget({ logLevel, settings }: LogTargetSettings): void {
    this._logLevel = logLevel;
    if (settings) this._prefix = settings.logPrefix ?? '';
  }
}
