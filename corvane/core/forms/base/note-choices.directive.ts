import { Directive, ElementRef, inject, Input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

export interface FormWithChoices {
  readFields(): Map<AbstractControl, unknown>;
  markAsFilled(): void;
}

/**
 * Stands around a form's fields: a tap that changes a field counts as the user's input, as typing does. So chips, tiles and buttons like
 * "Добавить счёт" needn't mark the form as filled themselves.
 */
@Directive({ selector: '[noteChoices]' })
export class NoteChoicesDirective {
  @Input('noteChoices') form?: FormWithChoices;

  private _before?: Map<AbstractControl, unknown>;

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    nativeElement.addEventListener('click', () => (this._before = this.form?.readFields()), { capture: true });
    nativeElement.addEventListener('click', () => this._compare());
  }

  private _compare(): void {
    const { _before: before, form } = this;
    if (!before || !form) return;
    const after = form.readFields();
    const hasChanged = after.size !== before.size || [...after].some(([field, value]) => !before.has(field) || before.get(field) !== value);
    if (hasChanged) form.markAsFilled();
  }
}
