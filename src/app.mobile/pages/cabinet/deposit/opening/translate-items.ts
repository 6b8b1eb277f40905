import { TranslateService } from '@ngx-translate/core';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';

/** The fields show the items of a choice untranslated, so items that the app names are translated here. */
export function translateItems(control: FormControlViewModel, translate: TranslateService): void {
  if (!(control instanceof SelectFormControlViewModel)) return;
  for (const item of control.ListItems) item.Name = translate.instant(item.Name);
}
