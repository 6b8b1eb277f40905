import { AbstractControl, FormControl, ValidatorFn } from '@angular/forms';

import { CustomSrcOptions } from 'corvane/app/custom-options';
import { isSet } from 'corvane/core/utils/flag.utils';
import { ChosenItem, ControlFollower, isBlank, withoutBlanks } from './validation.utils';

/** The suggested address must have the named parts. A part that the suggestion doesn't list at all isn't checked. */
export function addressValidator(requiredValues: string[], message: string): ValidatorFn {
  return ({ value }) => {
    const parts = ((value as ChosenItem | null)?.RelatedData ?? {}) as Record<string, unknown>;
    return requiredValues.some((name) => name in parts && isBlank(parts[name])) ? { invalidAddress: { message } } : null;
  };
}

export function checkAutocomplteItems(items: unknown[], message = 'Значение не из списка', validatorName?: string): ValidatorFn {
  const errors = validatorName ? { [validatorName]: true } : { error: { message } };
  return ({ value }) => {
    const text = typeof value === 'object' ? (value as ChosenItem | null)?.Value : value;
    return isBlank(text) || items.includes(text) ? null : errors;
  };
}

/** A required select without options shows its error at once; a single option is chosen by itself. */
export function selectOptions(name = '', options: unknown[] = []): ValidatorFn {
  return (control) => {
    if (CustomSrcOptions.Instance.getProperties('enabledAllErrorsValidator') !== true || !isRequired(control)) return null;
    if (!options.length) {
      setTimeout(() => control.markAsTouched());
      return { [`optionsvalidator_${name}`]: true };
    }
    if (options.length === 1 && control.value !== options[0]) {
      setTimeout(() => control.value !== options[0] && control.setValue(options[0]));
    }
    return null;
  };
}

function isRequired(control: AbstractControl): boolean {
  return !!control.validator?.(new FormControl())?.['required'];
}

/** The payment's basis can't be chosen while the bank offers none. */
export function groundListEmptyValidator(groundAcceptedValuesList?: unknown[] | null): ValidatorFn {
  return () => (groundAcceptedValuesList?.length ? null : { optionsvalidator_error: { message: 'Нет доступных значений' } });
}

/** The same for the payer's status. */
export const statListEmptyValidator = groundListEmptyValidator;

export function checkForTrue(): ValidatorFn {
  return ({ value }) => (isBlank(value) || isSet(value) ? null : { checkForTrue: true });
}

export function checkConditions(message: string, ...conditions: (() => unknown)[]): ValidatorFn {
  return () => (conditions.every((condition) => condition()) ? null : { incorrectConditions: { message } });
}

export function getControlCompareValidator(
  control: AbstractControl,
  comparator: (other: unknown, own: unknown) => boolean = (other, own) => other === own,
  message = 'Значения отличаются',
): ValidatorFn {
  const follower = new ControlFollower();
  return (own) => {
    follower.follow(own, control, true);
    return comparator(control.value, own.value) ? null : { equals: { message } };
  };
}

/**
 * When the values in use change, the form adds this validator again by the view model's `addValidators`: it replaces the former one, as
 * both have the same name.
 */
export function uniqueValue(values: unknown[], message: string): ValidatorFn {
  const taken = values.map(withoutBlanks);
  const validator: ValidatorFn = ({ value }) => {
    const text = withoutBlanks(value);
    return text && taken.includes(text) ? { uniqueValue: { message } } : null;
  };
  return Object.assign(validator, { validatorName: 'uniqueValue' });
}

export function isOnlyOneFile(): ValidatorFn {
  return ({ value }) => (countFiles(value) > 1 ? { text: { message: 'Допустимо загружать только 1 файл' } } : null);
}

export function maxCountFiles(count: number): ValidatorFn {
  return ({ value }) => (countFiles(value) > count ? { text: { message: `Максимальное количество файлов для загрузки ${count}` } } : null);
}

/** Files that the user has removed stay in the list, marked, when the server holds them. */
function countFiles(files?: { IsRemove?: boolean }[] | null): number {
  return files?.filter(({ IsRemove }) => !IsRemove).length ?? 0;
}
