import { AfterViewChecked, booleanAttribute, Directive, ElementRef, Input } from '@angular/core';
import { NgControl } from '@angular/forms';

/** Prevents changes of a read-only checkbox or switch. The form directive on the same element knows only disabled controls. */
@Directive({ selector: 'input[locked]' })
export class LockedDirective implements AfterViewChecked {
  @Input({ transform: booleanAttribute }) locked = false;

  constructor(
    private readonly _element: ElementRef<HTMLInputElement>,
    private readonly _control: NgControl,
  ) {}

  ngAfterViewChecked(): void {
    this._element.nativeElement.disabled = this.locked || !!this._control.disabled;
  }
}
