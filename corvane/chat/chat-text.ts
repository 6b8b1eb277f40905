import { tryParseJson } from 'corvane/core/utils/string.utils';
import type { ChatMessage } from './webim-plugin';

export interface ChatWord {
  text: string;
  isUrl: boolean;
}

/**
 * A scheme, labels with dots between them, and a last one of 2 characters at least; what follows belongs to the address. No group
 * repeats within another: a long host without a dot would take years.
 */
const link = /^(ftp|https?):\/\/[\dA-Za-zА-Яа-я.-]*\.[\dA-Za-zА-Яа-я-]{2}/;

export function splitWords(text = ''): ChatWord[] {
  return text.split(' ').map((word) => ({ text: word, isUrl: link.test(word) }));
}

/** A quoted file is a record in JSON. */
export function getQuoteText(text = ''): string {
  const quoted = tryParseJson<{ filename?: string } | null>(text);
  return quoted === undefined ? text : (quoted?.filename ?? 'Вложение');
}

export function getMessageTime({ timestamp }: ChatMessage): Date {
  return new Date(parseInt(String(timestamp), 10));
}
