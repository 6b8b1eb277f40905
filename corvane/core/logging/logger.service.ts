import { Injectable } from '@angular/core';

import { ConsoleLogTarget } from './console-log-target';
import { GraylogLogTarget } from './graylog-log-target';
import { ILogTarget, LogArgs } from './i-log-target';
import { LogLevels } from './log-levels';
import { LoggerOptions } from './logger.options';

/** Passes each message to the configured targets. A target that fails doesn't stop the others. */
@Injectable({ providedIn: 'root' })
export class LoggerService {
  private readonly _targets: ILogTarget[];

  constructor() {
    const settings = LoggerOptions.Instance.LogTargets;
    this._targets = [new ConsoleLogTarget(), new GraylogLogTarget()].filter(({ Name }) => settings[Name]);
    for (const target of this._targets) target.setupLogTarget(settings[target.Name]);
  }

  /** False when no target is configured. */
  get enabled(): boolean {
    return this._targets.length > 0;
  }

  write(level: LogLevels, message: string, fullMessage?: unknown, args: LogArgs = {}): void {
    if (level > LoggerOptions.Instance.MinimumLogLevel) return;
    for (const target of this._targets) {
      try {
        target.write(level, message, fullMessage, args);
      } catch {
        // The other targets may still work.
      }
    }
  }
}
