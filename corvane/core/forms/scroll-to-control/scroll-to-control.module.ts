/*
 * Bundles the scrolling directive and the scroll frame, so that a module gets both for its
 * templates with one import.
 */
import { NgModule } from '@angular/core';

import { ScrollAndFocusToFirstInvalidFieldDirective } from './scroll-and-focus-to-first-invalid-field.directive';
import { ScrollToControlComponent } from './scroll-to-control.component';

@NgModule({
  imports: [ScrollAndFocusToFirstInvalidFieldDirective, ScrollToControlComponent],
  exports: [ScrollAndFocusToFirstInvalidFieldDirective, ScrollToControlComponent],
})
export class ScrollToControlModule {}
