import { Directive, ElementRef, forwardRef } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** Shows a control's text in a field. What the user types goes through the component, which formats it first. */
@Directive({
  selector: 'input[writtenText]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => WrittenTextDirective), multi: true }],
})
export class WrittenTextDirective implements ControlValueAccessor {
  constructor(private readonly _element: ElementRef<HTMLInputElement>) {}

  writeValue(value: unknown): void {
    this._element.nativeElement.value = String(value ?? '');
  }

  registerOnChange(): void {}

  registerOnTouched(): void {}

  setDisabledState(isDisabled: boolean): void {
    this._element.nativeElement.disabled = isDisabled;
  }
}
