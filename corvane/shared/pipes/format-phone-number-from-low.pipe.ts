import { Pipe, PipeTransform } from '@angular/core';

import { FormatPhoneNumberPipe } from './format-phone-number.pipe';

/** For contacts, whose numbers the bank stores without the country code. */
@Pipe({ name: 'formatPhoneNumberFromLow' })
export class FormatPhoneNumberFromLowPipe extends FormatPhoneNumberPipe implements PipeTransform {}
