import { TranslateService } from '@ngx-translate/core';

const kilobyte = 1024;
const megabyte = 1024 * kilobyte;

/** Accepts "PDF" as well as ".pdf". */
export function readExtensions(extensions?: string[] | null): string[] {
  return (extensions ?? []).map((extension) => extension.trim().replace(/^\./, '').toLowerCase()).filter(Boolean);
}

/** The value of the file input's `accept`. */
export function toAccept(extensions: string[]): string {
  return [...extensions, ...(isJpgOnly(extensions) ? ['jpeg'] : [])].map((extension) => `.${extension}`).join();
}

/** An iPhone names its photos ".jpeg". Where the bank only knows "jpg", they get that ending. */
export function withAllowedEnding(file: File, extensions?: string[] | null): File {
  const name = isJpgOnly(readExtensions(extensions)) ? file.name.replace(/\.jpeg$/i, '.jpg') : file.name;
  return name === file.name ? file : new File([file], name, { type: file.type, lastModified: file.lastModified });
}

function isJpgOnly(extensions: string[]): boolean {
  return extensions.includes('jpg') && !extensions.includes('jpeg');
}

/** Compares the data, as the dialog creates a new object for the same file each time. */
export function isSameFile(one: File, other: File): boolean {
  return one.name === other.name && one.size === other.size && one.lastModified === other.lastModified;
}

/** What limits the files of a field; sizes are in bytes. */
export interface FileLimits {
  extensions?: string[] | null;
  singleSize?: number;
  /** Of all files together. */
  totalSize?: number;
  nameLength?: number;
  namePattern?: RegExp;
}

/** Why the file can't be added to the others, whose total size is `attached`; an empty text when it can. */
export function findFileError({ name, size }: File, limits: FileLimits, attached: number, translate: TranslateService): string {
  const { singleSize, totalSize, nameLength, namePattern } = limits;
  const extensions = readExtensions(limits.extensions);
  const extension = /\.([^.]+)$/.exec(name)?.[1].toLowerCase();
  if (extensions.length && !(extension && extensions.includes(extension))) return translate.instant('Файл этого типа прикрепить нельзя');
  if (nameLength && name.length > nameLength) return `${translate.instant('Имя файла длиннее')} ${nameLength}`;
  if (namePattern && !namePattern.test(name)) return translate.instant('Переименуйте файл: в имени есть недопустимые символы');

  if (!size) return translate.instant('Файл пуст');
  const largest = Math.min(singleSize || Infinity, totalSize || Infinity);
  if (size > largest) return `${translate.instant('Размер одного файла не должен превышать')} ${formatFileSize(largest, translate)}`;
  if (!totalSize || attached + size <= totalSize) return '';
  return `${translate.instant('Общий размер файлов не должен превышать')} ${formatFileSize(totalSize, translate)}`;
}

export function formatFileSize(bytes: number, translate: TranslateService): string {
  const [unit, name] = bytes < megabyte ? [kilobyte, 'КБ'] : [megabyte, 'МБ'];
  const size = Math.max(0.1, Math.round((bytes / unit) * 10) / 10);
  return `${String(size).replace('.', ',')} ${translate.instant(name)}`;
}
