import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { SharedModuleOptions } from './shared-module.options';

/** Brings the first invalid field of a form before the user's eyes after a failed submit. */
@Directive({ selector: '[scrollAndFocusToFirstInvalidField]' })
export class ScrollAndFocusToFirstInvalidFieldDirective implements OnChanges {
  /** Any value that changes with each failed submit. */
  @Input() invalidSubmitted?: unknown;

  constructor(private readonly _host: ElementRef<HTMLElement>) {}

  /** A field that gets the focus changes its looks: not while the page is being drawn. */
  ngOnChanges(): void {
    if (this.invalidSubmitted) void Promise.resolve().then(() => this._showField());
  }

  private _showField(): void {
    const field = this._host.nativeElement.querySelector<HTMLElement>('.form__control .ng-invalid');
    if (!field) return;
    // A select or a picker is a field that holds the element to be focused.
    (field.querySelector<HTMLElement>('input, textarea, button') ?? field).focus();
    field.style.scrollMarginTop = `${SharedModuleOptions.Instance.ShiftForScrollToFirstInvalidField}px`;
    field.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }
}
