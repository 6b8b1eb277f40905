import { Observable, takeUntil } from 'rxjs';

import { FormControlViewModel } from './form-control.view-model';

/**
 * The form gets what is typed in capitals. The field keeps the text and the caret as they are: the page shows it in capitals by
 * the class "capitals".
 */
export function keepInCapitals(control: FormControlViewModel, until: Observable<unknown>): void {
  control.Control.valueChanges.pipe(takeUntil(until)).subscribe((value) => {
    const capitals = typeof value === 'string' ? value.toUpperCase() : value;
    if (capitals !== value) control.Control.setValue(capitals, { emitEvent: false, emitModelToViewChange: false });
  });
}
