import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The card that surrounds most content. */
@Component({
  selector: 'app-container-with-shadow',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      background: var(--surface);
      border-radius: var(--radius-l);
      box-shadow: var(--shadow-1);
    }

    /* Weaker than any distance that a page sets. */
    :where(:host) {
      padding: var(--space-4);
    }

    /* Rows have room above and below their text already: at the card's edge they would stand further away than other content. */
    $rows: 'app-container-with-arrow, app-key-value, app-expandable-block';

    ::ng-deep app-container-with-shadow:where(:has(> :is(#{$rows}):first-child, > :first-child > app-container-with-arrow:first-child)) {
      padding-top: var(--space-2);
    }

    /* A loader lies over the rows. */
    ::ng-deep
      app-container-with-shadow:where(
        :has(> :is(#{$rows}):nth-last-child(1 of :not(loader)), > :last-child > app-container-with-arrow:last-child)
      ) {
      padding-bottom: var(--space-2);
    }

    ::ng-deep app-container-with-shadow + app-container-with-shadow {
      margin-top: var(--space-3);
    }
  `,
})
export class ContainerWithShadowComponent {}
