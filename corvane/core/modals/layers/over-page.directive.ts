import { Directive, DoCheck, ElementRef, OnDestroy, OnInit } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, skipWhile, Subscription } from 'rxjs';

import { OpenLayersService } from './open-layers.service';

/**
 * For the outermost element of whatever a page or a modal lays over itself. It stands at the end of the body, as inside its page
 * the tab bar would lie above it, or at the end of its modal. Pages stay alive behind the next one, so when the user goes elsewhere
 * the layer is asked to leave. It is hidden, too, until its page is drawn again: only then can the page take it away or reuse it.
 */
@Directive({ selector: '[overPage]', host: { class: 'over-page' } })
export class OverPageDirective implements OnInit, DoCheck, OnDestroy {
  private _navigations?: Subscription;

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _layers: OpenLayersService,
    private readonly _router: Router,
  ) {}

  /** Not earlier: a view that comes under a condition is put into its page only after it has been created. */
  ngOnInit(): void {
    const { nativeElement: element } = this._element;
    // A layer outside the pages, such as the notices, stays when the user goes to another page.
    if (element.closest('ion-app')) this._leaveWithPage(element);
    (element.closest('.modal-container') ?? element.ownerDocument.body).append(element);
  }

  ngDoCheck(): void {
    this._element.nativeElement.style.display = '';
  }

  ngOnDestroy(): void {
    this._navigations?.unsubscribe();
    this._element.nativeElement.remove();
  }

  private _leaveWithPage(element: HTMLElement): void {
    this._navigations = this._router.events
      .pipe(
        // The navigation that brought the page is not meant.
        skipWhile((event) => !(event instanceof NavigationStart)),
        filter((event) => event instanceof NavigationEnd),
      )
      .subscribe(() => {
        this._layers.leaveInside(element);
        element.style.display = 'none';
      });
  }
}
