import { ILogTarget, LogArgs, LogTargetSettings } from './i-log-target';
import { LogLevels } from './log-levels';
import { truncateMessage } from './truncate-message';

/**
 * Sends messages to the log server in its own format (GELF over HTTP).
 * It doesn't use the application's transport: otherwise each failed message would log another failure, without end.
 */
export class GraylogLogTarget implements ILogTarget {
  readonly Name = 'graylog';

  private _url?: string;
  private _logLevel = LogLevels.ERROR;

  write(logLevel: LogLevels, message: string, fullMessage?: unknown, args: LogArgs = {}): void {
    if (!this._url || logLevel > this._logLevel) return;
    const extras = Object.entries(args).map(([name, value]) => [`_${name}`, value]);
    const body = JSON.stringify({
      version: '1.1',
      host: location.hostname || 'app',
      short_message: message,
      full_message: truncateMessage(asText(fullMessage)),
      timestamp: Date.now() / 1000,
      level: logLevel,
      ...Object.fromEntries(extras),
    });
    // The log server allows no other origins, so the answer can't be read. It isn't needed.
    void fetch(this._url, { method: 'POST', mode: 'no-cors', credentials: 'omit', body }).catch(() => undefined);
  }

  setupLogTarget({ logLevel, settings }: LogTargetSettings): void {
    this._logLevel = logLevel;
    this._url = settings?.url;
  }
}

function asText(value: unknown): string | undefined {
  return typeof value === 'string' || value === undefined ? value : JSON.stringify(value);
}
