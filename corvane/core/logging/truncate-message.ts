import { LoggerOptions } from './logger.options';

/** Cuts a long message to what the log server takes. */
export function truncateMessage<T extends string | undefined>(message: T): T | string {
  const limit = LoggerOptions.Instance.LogTargets['graylog']?.settings?.maxFullMessageLength;
  return message && limit && message.length > limit ? `${message.slice(0, Math.max(limit - 3, 0))}...` : message;
}
