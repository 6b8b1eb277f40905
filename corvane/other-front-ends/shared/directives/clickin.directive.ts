/*
 * Emits, without the event itself, when a click lands on the element or on anything inside it.
 */
import { Directive, EventEmitter, Output } from '@angular/core';

import { DocumentClickDirective } from './document-click.directive';

@Directive({ selector: '[clickin]' })
export class ClickinDirective extends DocumentClickDirective {
  @Output() readonly clickin = new EventEmitter<void>();

  protected override onDocumentClick(_event: MouseEvent, isInside: boolean): void {
    if (isInside) this.clickin.emit();
  }
}
