import { AfterViewChecked, booleanAttribute, Directive, ElementRef, Input } from '@angular/core';
import { NgControl } from '@angular/forms';

/** Keeps a box or a switch as it is. The form directive beside it knows only of disabled controls, not of read-only ones. */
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
