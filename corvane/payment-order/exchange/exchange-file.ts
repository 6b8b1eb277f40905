import { parseNumber } from 'corvane/core/utils/number.utils';
import type { AccountModel } from 'corvane/products/core/models/account.model';

/** All lines of a document in the file, by their names. */
export type ExchangeRecord = Map<string, string>;

/** The documents that an import takes from the file. */
export interface ExchangeFormat<T> {
  /** Their names in the file. */
  sections: string[];
  create(record: ExchangeRecord, payer: AccountModel): T;
}

const header = '1CClientBankExchange';
/** The first line of each document. */
const section = /^СекцияДокумент=/m;

/** The character set depends on the operating system of the accounting program. */
export function decodeExchangeFile(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const text = new TextDecoder('windows-1251').decode(bytes);
    return section.test(text) ? text : new TextDecoder('ibm866').decode(bytes);
  }
}

/** The unpaid payments from the company's accounts; undefined for any other kind of file. */
export function readExchangeFile<T>(text: string, accounts: AccountModel[], { create, sections }: ExchangeFormat<T>): T[] | undefined {
  if (!text.startsWith(header)) return undefined;
  return readRecords(text, sections).flatMap((record) => {
    const payer = accounts.find(({ Number: number }) => number === record.get('ПлательщикСчет'));
    // A statement has the same format, but contains payments that have been made.
    return payer && !record.get('ДатаСписано') ? create(record, payer) : [];
  });
}

export function hasSections(text: string, sections: string[]): boolean {
  return readRecords(text, sections).length > 0;
}

/** The sum of a payment. Undefined for any other form than "1500.50", as a wrong sum would be paid: the user has to enter it. */
export function readAmount(text = ''): number | undefined {
  const amount = text.replace(/\s/g, '');
  return /^\d+([.,]\d\d?)?$/.test(amount) ? parseNumber(amount) : undefined;
}

/** Some programs split the purpose into numbered lines. */
export function readPurpose(record: ExchangeRecord, name = 'НазначениеПлатежа'): string {
  const lines = [1, 2, 3, 4, 5, 6].map((number) => record.get(`${name}${number}`));
  return record.get(name) || lines.filter(Boolean).join(' ');
}

function readRecords(text: string, sections: string[]): ExchangeRecord[] {
  return text
    .split(section)
    .slice(1)
    .map((lines) => lines.split(/^КонецДокумента/m)[0].split(/\r?\n/))
    .filter(([kind]) => sections.includes(kind.trim()))
    .map(([, ...lines]) => {
      const entries = lines.filter((line) => line.includes('=')).map((line) => line.split(/=(.*)/s, 2));
      return new Map(entries.map(([name, value]) => [name.trim(), value.trim()]));
    });
}
