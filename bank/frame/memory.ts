import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';

import { Bank, Session } from './bank';

interface Memory {
  sessions: Map<string, Session>;
  kept: Map<string, object>;
}

/**
 * Keeps sessions, documents and balances when a developer saves a file and the bank restarts. This only works for plain data: everything
 * with keys or services of its own (certificates of tokens, the identity service) starts anew.
 */
export function surviveRestarts(bank: Bank, file: string): void {
  if (existsSync(file)) {
    const { sessions, kept } = deserialize(readFileSync(file)) as Memory;
    sessions.forEach((session, id) => bank.sessions.set(id, session));
    bank.restore(kept);
  }
  for (const signal of ['SIGTERM', 'SIGINT'] as const) {
    process.on(signal, () => {
      const kept = new Map([...bank.keptValues()].flatMap(([name, value]) => (isRecord(value) ? [[name, toPlain(value)] as const] : [])));
      writeFileSync(file, serialize({ sessions: bank.sessions, kept } satisfies Memory));
      process.exit(0);
    });
  }
}

/** The fields of an object, without those that can't be saved: its rules and its reference to the bank. */
function toPlain(value: object): object {
  if (isPlain(value)) return value;
  return Object.fromEntries(Object.entries(value).filter(([, field]) => isPlain(field)));
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}

function isPlain(value: unknown): boolean {
  if (!isRecord(value)) return typeof value !== 'function';
  if (value instanceof Date || value instanceof Uint8Array) return true;
  if (value instanceof Map) return [...value].flat().every(isPlain);
  if (value instanceof Set || Array.isArray(value)) return [...value].every(isPlain);
  return Object.getPrototypeOf(value) === Object.prototype && Object.values(value).every(isPlain);
}
