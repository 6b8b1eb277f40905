import { tryParseJson } from 'corvane/core/utils/string.utils';
import type { ChatMessage } from './webim-plugin';

export interface ChatWord {
  text: string;
  isUrl: boolean;
}

/**
 * A scheme, then a host: labels with dots between them, the last one of at least 2 characters. The rest of the address isn't
 * checked. Groups must not be nested: with a long host without a dot the check would take years.
 */
const link = /^(ftp|https?):\/\/[\dA-Za-zА-Яа-я.-]*\.[\dA-Za-zА-Яа-я-]{2}/;

export function splitWords(text = ''): ChatWord[] {
  return text.split(' ').map((word) => ({ text: word, isUrl: link.test(word) }));
}

/** A quoted file comes as a JSON record: its name is shown. */
export function getQuoteText(text = ''): string {
  const quoted = tryParseJson<{ filename?: string } | null>(text);
  return quoted === undefined ? text : (quoted?.filename ?? 'Вложение');
}

export function getMessageTime({ timestamp }: ChatMessage): Date {
  return new Date(parseInt(String(timestamp), 10));
}
