import { Pipe, PipeTransform } from '@angular/core';

/** Formats the digits of a Russian number as "+7 (900) 123-45-67". Other numbers don't change. */
@Pipe({ name: 'formatPhoneNumber' })
export class FormatPhoneNumberPipe implements PipeTransform {
  transform(phone: string | number | null | undefined): string {
    const text = String(phone ?? '');
    const [, code, first, second, third] = /^[78]?(\d{3})(\d{3})(\d\d)(\d\d)$/.exec(text.replace(/[\s()+-]/g, '')) ?? [];
    return code ? `+7 (${code}) ${first}-${second}-${third}` : text;
  }
}
