import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The scrolling area of a page, under the navigation bar. */
@Component({
  selector: 'page-content, [page-content]',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: block;
      flex: 1 1 auto;
      min-height: 0;
      padding: var(--space-2) var(--page-padding) calc(var(--space-6) + var(--safe-bottom));
      overflow: hidden auto;
      overscroll-behavior: contain;
    }
  `,
})
export class PageContentMobileComponent {}
