import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The card that surrounds most content. */
@Component({
  selector: 'app-container-with-shadow',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      background: var(--surface);
      border-radius: var(--radius-l);
      box-shadow: var(--shadow-1);
    }

    ::ng-deep app-container-with-shadow + app-container-with-shadow {
      margin-top: var(--space-3);
    }
  `,
})
export class ContainerWithShadowComponent {}
