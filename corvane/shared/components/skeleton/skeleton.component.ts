/*
 * Switches between two projected slots by the `loading` input and fades the content in when it
 * replaces the outline. The shared service decides whether the outline pulses. The media query in
 * the styles also stops the pulse when the user's preference changes after the service has read
 * it.
 */
import { ChangeDetectionStrategy, Component, input, Signal } from '@angular/core';

import { getOnlyFadeInAnimation } from 'corvane/shared/animations/animations';
import { SkeletonService } from './skeleton.service';

/** Shows an outline (`skeleton-content`) until the content (`main-content`) is loaded. */
@Component({
  selector: 'kw-skeleton',
  changeDetection: ChangeDetectionStrategy.Eager,
  animations: [getOnlyFadeInAnimation()],
  template: `
    @if (loading()) {
      <div class="skeleton-content" aria-busy="true" [class.skeleton-content_animated]="animated()">
        <ng-content select="[skeleton-content]" />
      </div>
    } @else {
      <div [@fadeIn]="!loading()"><ng-content select="[main-content]" /></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .skeleton-content_animated {
      animation: breathe 1.6s ease-in-out infinite;
    }

    @keyframes breathe {
      50% {
        opacity: 0.5;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      .skeleton-content_animated {
        animation: none;
      }
    }
  `,
})
export class SkeletonComponent {
  /**
   * Undefined counts as loaded, so without this input the content shows at once.
   */
  readonly loading = input<boolean>();
  readonly animated: Signal<boolean>;

  constructor(skeletonService: SkeletonService) {
    // This hands over the signal itself and not its present value, so a later change in the
    // service still reaches the template.
    this.animated = skeletonService.animated;
  }
}
