import { ChangeDetectionStrategy, Component, ElementRef, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { BackNavigation } from './back-navigation';
import { RoutingState } from './routing-state';
import { getScrollTop } from './scroll-top';

/** The bar at the top of most pages. What the page puts inside stands at the end of the row; with `beforeTitle`, before the title; with `under-bar`, below it. */
@Component({
  selector: 'kw-navbar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  host: { '[attr.title]': 'null' },
  templateUrl: './navbar-mobile.component.html',
  styleUrl: './navbar-mobile.component.scss',
})
export class NavbarMobileComponent extends BackNavigation {
  /** The content starts right under the bar and shares its surface. */
  @Input() withContent = false;
  /** The page's own header fills the bar. */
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

  /** Lifts the bar above content that has moved under it. */
  ionScrollCallback(event: Event): void {
    this.element.classList.toggle('lifted', getScrollTop(event) > 0);
  }
}
