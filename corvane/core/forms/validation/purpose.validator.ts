import { ValidatorFn } from '@angular/forms';

import { textOf } from './validation.utils';

/** Characters that the bank's own code page lacks, such as emoji and other alphabets. */
const foreign = /[^\s -~А-яЁё№§°±·•…«»„“”‘’–—]/u;

/** For every text that is sent with a payment. */
export const paymentText: ValidatorFn = ({ value }) =>
  foreign.test(textOf(value)) ? { purpose: { message: 'Уберите символы, которых не бывает в платежах: смайлы, иероглифы' } } : null;

/** `getOwnWords` removes what the form itself has written into the purpose: the user has to add something. */
export function getPurposeValidator(getOwnWords: (text: string) => string): ValidatorFn {
  return (control) => {
    const text = textOf(control.value);
    const failure = paymentText(control);
    if (failure) return failure;
    return !text || getOwnWords(text) ? null : { purpose: { message: 'Напишите, за что платите' } };
  };
}
