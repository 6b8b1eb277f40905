import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { SharedModuleOptions } from './shared-module.options';

/** Scrolls to the first invalid field of a form after a failed submit and gives it the focus. */
@Directive({ selector: '[scrollAndFocusToFirstInvalidField]' })
export class ScrollAndFocusToFirstInvalidFieldDirective implements OnChanges {
  /** Any value that changes with each failed submit. */
  @Input() invalidSubmitted?: unknown;

  constructor(private readonly _host: ElementRef<HTMLElement>) {}

  /** Waits until the page has been drawn, as the focus changes how a field looks. */
  ngOnChanges(): void {
    if (this.invalidSubmitted) void Promise.resolve().then(() => this._showField());
  }

  private _showField(): void {
    const field = this._host.nativeElement.querySelector<HTMLElement>('.form__control .ng-invalid');
    if (!field) return;
    // The focus goes to the input or button inside a select or a picker.
    (field.querySelector<HTMLElement>('input, textarea, button') ?? field).focus();
    field.style.scrollMarginTop = `${SharedModuleOptions.Instance.ShiftForScrollToFirstInvalidField}px`;
    field.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }
}
