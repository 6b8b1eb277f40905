import { Directive, forwardRef, isDevMode, Provider } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

export const TRIM_VALUE_ACCESSOR: Provider = {
  provide: NG_VALUE_ACCESSOR,
  useExisting: forwardRef(() => CurrencyFormatDirective),
  multi: true,
};

/** Does nothing here; only the web front end formats these amounts. The field keeps its text and the control its value. */
@Directive({ selector: '[currency-format]', providers: [TRIM_VALUE_ACCESSOR] })
export class CurrencyFormatDirective implements ControlValueAccessor {
  onChange?: (value: unknown) => void;

  writeValue(value: unknown): void {
    if (isDevMode()) console.debug('currency-format', value);
  }

  registerOnChange(change: (value: unknown) => void): void {
    this.onChange = change;
  }

  registerOnTouched(): void {}
}
