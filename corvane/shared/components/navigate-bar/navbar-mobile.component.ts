import { ChangeDetectionStrategy, Component, ElementRef, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { BackNavigation } from './back-navigation';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { getScrollTop } from './scroll-top';

/**
 * The bar at the top of most pages. Its content goes to the end of the row; marked `beforeTitle`, before the title; marked `under-bar`,
 * below the row.
 */
@Component({
  selector: 'kw-navbar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  host: { '[attr.title]': 'null' },
  templateUrl: './navbar-mobile.component.html',
  styleUrl: './navbar-mobile.component.scss',
})
export class NavbarMobileComponent extends BackNavigation {
  /** The content begins directly below the bar and has the same background. */
  @Input() withContent = false;
  /** The page's own header replaces the title. */
  @Input() custom = false;

  constructor(
    _element: ElementRef<HTMLElement>,
    routingState: RoutingState,
    router: Router,
    alertController: AlertController,
    translate: TranslateService,
  ) {
    super(router, routingState, alertController, translate);
  }

  /** Adds a shadow when content has scrolled under the bar. */
  ionScrollCallback(event: Event): void {
    this.element.classList.toggle('lifted', getScrollTop(event) > 0);
  }
}
