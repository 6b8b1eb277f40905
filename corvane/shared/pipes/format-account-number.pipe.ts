import { Pipe, PipeTransform } from '@angular/core';

import { formatUnderCaption, parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { FormatPhoneNumberPipe } from './format-phone-number.pipe';

/** Groups the digits of an account number; a number of another length (a card, a foreign account) stays as it is. */
@Pipe({ name: 'formatAccountNumber' })
export class FormatAccountNumberPipe implements PipeTransform {
  transform(value: string | null | undefined): string | undefined {
    if (!value) return undefined;
    return value.length === 20 ? parseAccountNumber(value) : value;
  }
}

const phones = new FormatPhoneNumberPipe();

/** For rows of any kind: groups the digits only under a caption that names an account, or a phone. */
@Pipe({ name: 'underCaption' })
export class UnderCaptionPipe implements PipeTransform {
  transform(value: string | number | null | undefined, caption: string | null | undefined): string {
    const text = String(value ?? '');
    return /телефон|контакт/i.test(caption ?? '') ? phones.transform(text) : formatUnderCaption(caption, text);
  }
}
