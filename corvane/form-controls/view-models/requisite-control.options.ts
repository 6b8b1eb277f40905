import { ibanValidator } from 'corvane/core/forms/validation/iban.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks, RegexpReplaceMasks, Regexps } from 'corvane/core/utils/masks';
import { FormControlOptions } from './form-control.options';

/** Ready options for the requisites of companies and people. The caller's options override them. */
export function getInnControlOptions(options?: FormControlOptions | null): FormControlOptions {
  return {
    required: false,
    label: 'ИНН',
    kwMask: { mask: Masks.inn },
    regexp: Regexps.inn,
    hint: 'ИНН должен состоять из 10 или 12 цифр, или 5 цифр для КИО',
    customValidators: ValidationService.innValidator,
    ...options,
  };
}

export function getInnFLControlOptions(options?: FormControlOptions | null): FormControlOptions {
  return getInnControlOptions({
    regexp: Regexps.innIndividual,
    hint: 'ИНН физ. лица должен состоять из 12 цифр',
    ...options,
  });
}

/** A pasted KPP may contain its name or spaces, which are removed: otherwise its end would be cut off. */
export function getKppControlOptions(options?: FormControlOptions | null): FormControlOptions {
  return {
    label: 'КПП',
    hint: 'КПП состоит из 9 знаков. Если у получателя нет КПП, укажите 0',
    regexp: Regexps.kpp,
    regexpReplaceMask: RegexpReplaceMasks.kpp,
    maxLength: 9,
    ...options,
  };
}

/** Without the list of banks any nine digits are accepted: the server checks them again. */
export function getBikControlOptions(banks: { Bik: string }[], options?: FormControlOptions | null): FormControlOptions {
  return {
    required: true,
    label: 'БИК банка',
    allowInput: true,
    inputMode: 'numeric',
    minLength: 9,
    maxLength: 9,
    regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
    customValidators: banks.length ? ValidationService.checkBik(banks.map(({ Bik }) => Bik)) : null,
    ...options,
  };
}

/** An account number of a foreign bank. */
export function getIbanControlOptions(options?: FormControlOptions | null): FormControlOptions {
  return {
    required: true,
    maxLength: 34,
    regexp: /^[a-z\d]{5,34}$/i,
    regexpReplaceMask: RegexpReplaceMasks.iban,
    customValidators: ibanValidator,
    ...options,
  };
}

export function getOgrnControlOptions(options?: FormControlOptions | null): FormControlOptions {
  return {
    required: true,
    label: 'ОГРН',
    kwMask: { mask: Masks.ogrn },
    regexp: Regexps.ogrn,
    hint: 'ОГРН должен состоять: для ИП — 15 цифр, для ООО — 13 цифр',
    customValidators: ValidationService.ogrnValidator(),
    ...options,
  };
}
