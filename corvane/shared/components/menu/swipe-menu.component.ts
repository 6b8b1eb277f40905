import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SwipeMenuBaseComponent } from './swipe-menu-base.component';

/** Shows the host's elements one at a time, in an endless row. Content with `swipe-menu-fixed` stays below and doesn't move. */
@Component({
  selector: 'kw-swipe-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div #row class="row"><ng-content /></div>
    <ng-content select="[swipe-menu-fixed]" />
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
    }

    .row {
      display: flex;
      align-items: center;
      width: calc(100% * var(--n, 1));
      touch-action: pan-y;
      user-select: none;
      transform: translateX(calc(var(--i, 0) / var(--n, 1) * -100%));
      will-change: transform;
    }

    .row ::ng-deep > * {
      flex: none;
      width: calc(100% / var(--n, 1));
    }
  `,
})
export class SwipeMenuComponent extends SwipeMenuBaseComponent {}
