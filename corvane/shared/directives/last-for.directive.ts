import { Directive, EventEmitter, Input, Output } from '@angular/core';

/** Tells the owner of a list that its last item is being drawn. */
@Directive({ selector: '[lastfor]' })
export class LastForDirective {
  @Output() readonly last = new EventEmitter<{ value: true }>();

  @Input() set lastfor(isLast: boolean | null | undefined) {
    if (isLast) this.last.emit({ value: true });
  }
}
