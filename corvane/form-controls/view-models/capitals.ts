import { Observable, takeUntil } from 'rxjs';

import { FormControlViewModel } from './form-control.view-model';

/**
 * Gives the form a typed text in capitals. The field's own text and caret don't change; the page shows the text in capitals by the class
 * "capitals".
 */
export function keepInCapitals(control: FormControlViewModel, until: Observable<unknown>): void {
  control.Control.valueChanges.pipe(takeUntil(until)).subscribe((value) => {
    const capitals = typeof value === 'string' ? value.toUpperCase() : value;
    if (capitals !== value) control.Control.setValue(capitals, { emitEvent: false, emitModelToViewChange: false });
  });
}
