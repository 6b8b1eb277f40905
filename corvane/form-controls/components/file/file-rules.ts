import { TranslateService } from '@ngx-translate/core';

const kilobyte = 1024;
const megabyte = 1024 * kilobyte;

/** "PDF" and ".pdf" mean the same. */
export function readExtensions(extensions?: string[] | null): string[] {
  return (extensions ?? []).map((extension) => extension.trim().replace(/^\./, '').toLowerCase()).filter(Boolean);
}

/** What the phone's file dialog offers. */
export function toAccept(extensions: string[]): string {
  return extensions.map((extension) => `.${extension}`).join();
}

/** Why a file can't be attached; the empty text when it can. The extensions are those of `readExtensions`, the size is in bytes. */
export function findFileError(
  { name, size }: File,
  extensions: string[],
  maxSize: number | undefined,
  translate: TranslateService,
): string {
  if (extensions.length && !extensions.includes(name.split('.').pop()!.toLowerCase())) {
    return translate.instant('Файл этого типа прикрепить нельзя');
  }
  if (!maxSize || size <= maxSize) return '';
  return `${translate.instant('Размер одного файла не должен превышать')} ${formatFileSize(maxSize, translate)}`;
}

export function formatFileSize(bytes: number, translate: TranslateService): string {
  const [unit, name] = bytes < megabyte ? [kilobyte, 'КБ'] : [megabyte, 'МБ'];
  const size = Math.max(0.1, Math.round((bytes / unit) * 10) / 10);
  return `${String(size).replace('.', ',')} ${translate.instant(name)}`;
}
