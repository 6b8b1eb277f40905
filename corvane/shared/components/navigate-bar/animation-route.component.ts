import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Wraps a page's frame and fades it in when the page opens. */
@Component({
  selector: 'animation-route',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex: 1 1 auto;
      flex-direction: column;
      height: 100%;
      min-height: 0;
      animation: page-in var(--motion) var(--ease);
    }

    @keyframes page-in {
      from {
        opacity: 0;
      }
    }
  `,
})
export class AnimationRouteComponent {}
