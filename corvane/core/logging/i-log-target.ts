import { LogLevels } from './log-levels';

export interface LogTargetSettings {
  logLevel: LogLevels;
  settings?: {
    /** For the console: the application's tag. */
    logPrefix?: string;
    /** For the log server: its address, and the greatest length of a message. */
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
