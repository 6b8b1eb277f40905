import { Directive, ViewContainerRef } from '@angular/core';

/** A place in which views are created at run time. */
@Directive({ selector: '[container]', exportAs: 'container' })
export class ContainerDirective {
  constructor(readonly viewContainerRef: ViewContainerRef) {}
}
