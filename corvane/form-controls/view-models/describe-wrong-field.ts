import { AbstractControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

import { getErrorTexts, quoteLabel } from 'corvane/form-controls/components/messages/error-texts';
import type { CheckboxFormControlViewModel } from './checkbox-form-control.view-model';
import { FormControlViewModel } from './form-control.view-model';

/** The caption and the error of a field, for a user who doesn't see it. */
export function describeWrongField(control: AbstractControl, translate: TranslateService): string {
  const { ErrorTitle, Label, Placeholder }: Partial<CheckboxFormControlViewModel> = FormControlViewModel.of(control) ?? {};
  const field = quoteLabel(ErrorTitle || Label || Placeholder, translate);
  const [{ params, text } = { text: 'Неправильный формат поля' }] = getErrorTexts(control.errors ?? {});
  const error: string = translate.instant(text, { field, ...params });
  // Some errors name their field themselves.
  return error.includes(field) ? error : `${field}: ${error}`;
}
