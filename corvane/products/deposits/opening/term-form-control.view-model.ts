import { AbstractControl, ValidationErrors } from '@angular/forms';

import { getDateLanguage } from 'corvane/core/utils/date-names';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { NumberFormControlViewModel } from 'corvane/form-controls/view-models/number-form-control.view-model';

/** A field for a term in days. Its error messages contain the field's name, as the form also has an amount with limits. */
export class TermFormControlViewModel extends AmountFormControlViewModel {
  override minValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const days = readDays(value);
    const limit = this.minValue;
    if (days === undefined || !isNumber(limit) || days >= limit) return null;
    return { minValue: this._explain('должно быть больше или равно', limit) };
  }

  override maxValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const days = readDays(value);
    const limit = this.maxValue;
    if (days === undefined || !isNumber(limit) || days <= limit) return null;
    const message = NumberFormControlViewModel.maxValueValidatorMessage;
    if (limit === 0 && this.maxValueCustomErrorMessage && message) return { maxValue: { message } };
    return { maxValue: this._explain('должно быть меньше или равно', limit) };
  }

  /** The message contains a number and can't be translated, so other languages use the general message. */
  private _explain(rule: string, value: number): { value: number; message?: string } {
    if (getDateLanguage() !== 'ru') return { value };
    return { value, message: `Значение поля "${this.Label}" ${rule} ${value.toLocaleString('ru-RU')}` }; // untranslated
  }
}

function readDays(value: unknown): number | undefined {
  const text = String(value ?? '')
    .replace(/\s/g, '')
    .replace(',', '.');
  const days = parseFloat(text);
  return Number.isNaN(days) ? undefined : days;
}

function isNumber(limit?: number | null): limit is number {
  return typeof limit === 'number' && !Number.isNaN(limit);
}
