import { HttpHeaders } from '@angular/common/http';

import { transliterate } from 'corvane/core/utils/transliterate';

/** In bytes. Phones allow 255, and a number may be added to make the name unique. */
const longestName = 200;

/** Removes path separators, dot segments and forbidden characters, so that the name can't lead to another folder. */
export function toSafeFileName(name: string): string {
  return name
    .split(/[\\/]+/)
    .filter((part) => !/^[.\s]*$/.test(part))
    .join('_')
    .replace(/[\p{Cc}<>:"|?*]/gu, '_');
}

/** The name of a file on the phone: "Отчет по переводам.pdf" becomes "Otchet_po_perevodam.pdf". */
export function toPhoneFileName(name: string | undefined): string {
  return shorten(toSafeFileName(transliterate(name ?? '')).replace(/\s/g, '_')) || 'file';
}

/** Keeps the extension, as it tells the type of the file. */
function shorten(name: string): string {
  const [extension = ''] = /\.[^.]{1,10}$/.exec(name) ?? [];
  const length = (text: string) => new TextEncoder().encode(text).length;
  let start = name.slice(0, name.length - extension.length).slice(0, longestName);
  while (length(start + extension) > longestName) start = start.slice(0, -1);
  return start + extension;
}

/** The file name from the header `Content-Disposition`, or `undefined`. */
export function readFileName(headers?: HttpHeaders | null): string | undefined {
  const disposition = headers?.get('content-disposition') ?? '';
  const [, encoded] = /filename\*\s*=\s*[\w-]*'[^']*'([^;]+)/i.exec(disposition) ?? [];
  const [, quoted, plain] = /filename\s*=\s*(?:"((?:\\.|[^"\\])*)"|([^;]+))/i.exec(disposition) ?? [];
  const name = encoded ?? quoted?.replace(/\\(.)/g, '$1') ?? plain ?? '';
  return toSafeFileName(decode(name.trim())) || undefined;
}

/** "a.pdf" and "a.pdf" become "a.pdf" and "a_2.pdf", so that files of one list don't overwrite each other. */
export function makeUnique(names: string[]): string[] {
  const taken = new Set<string>();
  return names.map((name) => {
    let unique = name;
    for (let number = 2; taken.has(unique.toLowerCase()); number++) unique = numberFileName(name, number);
    taken.add(unique.toLowerCase());
    return unique;
  });
}

/** "a.pdf" becomes "a_2.pdf". */
export function numberFileName(name: string, number: number): string {
  const [, start, extension = ''] = /^(.+?)(\.[^.]*)?$/.exec(name) ?? [name, name];
  return `${start}_${number}${extension}`;
}

/** Some servers percent-encode names without announcing it. */
function decode(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}
