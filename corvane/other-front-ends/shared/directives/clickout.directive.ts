/*
 * Emits the click event when its target lies outside the element. An inner target that its own
 * handler removes still counts as inside.
 */
import { Directive, EventEmitter, Output } from '@angular/core';

import { DocumentClickDirective } from './document-click.directive';

@Directive({ selector: '[clickout]' })
export class ClickoutDirective extends DocumentClickDirective {
  @Output() readonly clickout = new EventEmitter<MouseEvent>();

  protected override onDocumentClick(event: MouseEvent, isInside: boolean): void {
    if (!isInside) this.clickout.emit(event);
  }
}
