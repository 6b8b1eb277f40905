import { LogLevels } from './log-levels';

export interface LogTargetSettings {
  logLevel: LogLevels;
  settings?: {
    /** Console: the application's tag. */
    logPrefix?: string;
    /** Log server: its address, and how much of a long message it gets. */
    url?: string;
    maxFullMessageLength?: number;
  };
}

export type LogArgs = Record<string, unknown>;

/** A place where log messages go. */
export interface ILogTarget {
  readonly Name: string;
  write(logLevel: LogLevels, message: string, fullMessage?: unknown, args?: LogArgs): void;
  setupLogTarget(settings: LogTargetSettings): void;
}
