import { AbstractControl, ValidationErrors } from '@angular/forms';

import { getDateLanguage } from 'corvane/core/utils/date-names';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { NumberFormControlViewModel } from 'corvane/form-controls/view-models/number-form-control.view-model';

/** A term in days, whose messages name the field: it stands beside an amount with limits of its own. */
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

  /** A sentence with a number in it has no translation: other languages have the general words. */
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
