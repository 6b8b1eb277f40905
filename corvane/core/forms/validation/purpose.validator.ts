import { ValidatorFn } from '@angular/forms';

import { textOf } from './validation.utils';

/** What the bank's own code page has: no smileys, no letters of other alphabets. */
const foreign = /[^\s -~А-яЁё№§°±·•…«»„“”‘’–—]/u;

/** For every text that goes with money. */
export const paymentText: ValidatorFn = ({ value }) =>
  foreign.test(textOf(value)) ? { purpose: { message: 'Уберите символы, которых не бывает в платежах: смайлы, иероглифы' } } : null;

/** `getOwnWords` takes off what the form itself has written into the purpose: that alone is none. */
export function getPurposeValidator(getOwnWords: (text: string) => string): ValidatorFn {
  return (control) => {
    const text = textOf(control.value);
    const failure = paymentText(control);
    if (failure) return failure;
    return !text || getOwnWords(text) ? null : { purpose: { message: 'Напишите, за что платите' } };
  };
}
