/*
 * Creates the form fields that claims about cards have in common: a trusted phone and the two
 * names embossed on a card. Each function sets the defaults and then spreads the caller's options
 * over them, so a form can replace any default, such as the label or `required`, without a field
 * of its own.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks, Placeholders, RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/** The number of characters that fit on a card. */
export const longestEmbossing = 22;

/** A field for a mobile phone that the bank accepts as trusted: 7 and ten digits that begin with 9. */
export function createTrustedPhone(name: string, options: FormControlOptions = {}): FormControlViewModel {
  // The leading 9 is held twice: by the mask while typing and by the validator for the value as a
  // whole. Change both together. Options that bring their own `customValidators` replace this
  // validator instead of adding to it.
  return new PhoneFormControlViewModel(name, '', {
    required: true,
    floatLabelMode: true,
    kwMask: { mask: Masks.dntPhone, unMask: true, rules: { N: '9' } },
    placeholder: Placeholders.dntPhone,
    customValidators: ValidationService.validatePhone(false, 79),
    ...options,
  });
}

/**
 * The holder's name takes Latin letters and spaces, up to the length that fits on the card. A
 * starting value can be passed for a name that is already known.
 */
export function createOwnerEmbossing(name: string, value = '', options: FormControlOptions = {}): FormControlViewModel {
  return new TextFormControlViewModel(name, value, {
    required: true,
    label: 'Имя и фамилия держателя карты в латинской транслитерации',
    hint: 'Только латинские символы и пробелы',
    regexpReplaceMask: RegexpReplaceMasks.onlyLatin,
    maxLength: longestEmbossing,
    ...options,
  });
}

/**
 * Unlike the holder's name, a company's may also contain digits, "-" and "&", so it needs its own
 * replace mask. The length limit is the same.
 */
export function createCompanyEmbossing(name: string, value = '', options: FormControlOptions = {}): FormControlViewModel {
  return new TextFormControlViewModel(name, value, {
    required: true,
    label: 'Наименование клиента в латинской транслитерации',
    hint: 'Только латинские символы, пробелы, цифры и символы: "-","&"',
    regexpReplaceMask: RegexpReplaceMasks.onlyLatinDigitsAndSomeSymbols,
    maxLength: longestEmbossing,
    ...options,
  });
}
