import { Directive, EventEmitter, Input, Output } from '@angular/core';

/** Reports when the last item of a list is being drawn. */
@Directive({ selector: '[lastfor]' })
export class LastForDirective {
  @Output() readonly last = new EventEmitter<{ value: true }>();

  @Input() set lastfor(isLast: boolean | null | undefined) {
    if (isLast) this.last.emit({ value: true });
  }
}
