import { Pipe, PipeTransform } from '@angular/core';

import { formatUnderCaption, parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { FormatPhoneNumberPipe } from './format-phone-number.pipe';

/** Shows an account number in groups. Numbers of another length, such as card numbers and foreign accounts, don't change. */
@Pipe({ name: 'formatAccountNumber' })
export class FormatAccountNumberPipe implements PipeTransform {
  transform(value: string | null | undefined): string | undefined {
    if (!value) return undefined;
    return value.length === 20 ? parseAccountNumber(value) : value;
  }
}

const phones = new FormatPhoneNumberPipe();

/** For rows of any kind: formats the value only when its caption says that it is an account or a phone number. */
@Pipe({ name: 'underCaption' })
export class UnderCaptionPipe implements PipeTransform {
  transform(value: string | number | null | undefined, caption: string | null | undefined): string {
    const text = String(value ?? '');
    return /телефон|контакт/i.test(caption ?? '') ? phones.transform(text) : formatUnderCaption(caption, text);
  }
}
