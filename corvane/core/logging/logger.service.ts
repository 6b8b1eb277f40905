import { Injectable } from '@angular/core';

import { ConsoleLogTarget } from './console-log-target';
import { GraylogLogTarget } from './graylog-log-target';
import { ILogTarget, LogArgs } from './i-log-target';
import { LogLevels } from './log-levels';
import { LoggerOptions } from './logger.options';

/** Hands each message to the configured targets; a target that fails harms nobody. */
@Injectable({ providedIn: 'root' })
export class LoggerService {
  private readonly _targets: ILogTarget[];

  constructor() {
    const settings = LoggerOptions.Instance.LogTargets;
    this._targets = [new ConsoleLogTarget(), new GraylogLogTarget()].filter(({ Name }) => settings[Name]);
    for (const target of this._targets) target.setupLogTarget(settings[target.Name]);
  }

  /** Without a configured target there is nothing to write to. */
  get enabled(): boolean {
    return this._targets.length > 0;
  }

  write(level: LogLevels, message: string, fullMessage?: unknown, args: LogArgs = {}): void {
    if (level > LoggerOptions.Instance.MinimumLogLevel) return;
    for (const target of this._targets) {
      try {
        target.write(level, message, fullMessage, args);
      } catch {
        // The next target may still work.
      }
    }
  }
}
