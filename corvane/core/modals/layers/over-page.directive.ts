import { Directive, DoCheck, ElementRef, inject, NgZone, OnDestroy, OnInit } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, skipWhile, Subscription } from 'rxjs';

import { OpenLayersService } from './open-layers.service';

/**
 * For the outermost element of what a page or modal lays over itself. The element moves to the end of the body, as the tab bar would cover
 * it inside its page, or to the end of its modal.
 *
 * Pages stay alive in the background. So when the user goes to another page, the layer is asked to close and hidden until its page is drawn
 * again: only then can the page remove or reuse it.
 */
@Directive({ selector: '[overPage]', host: { class: 'over-page' } })
export class OverPageDirective implements OnInit, DoCheck, OnDestroy {
  private _navigations?: Subscription;
  /** Where it has been moved to. */
  private _home?: Element;
  private readonly _zone = inject(NgZone);

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _layers: OpenLayersService,
    private readonly _router: Router,
  ) {}

  /** Not in the constructor: an element inside an `@if` is put into the page only after that. */
  ngOnInit(): void {
    this._place();
  }

  ngDoCheck(): void {
    const { nativeElement: element } = this._element;
    element.style.display = '';
    // What stands inside `<kw-load-state>` is put into the page after this check, each time that it has been loaded. Inside Angular's zone
    // the wait would cause the next check, without end as long as the content isn't drawn.
    if (element.parentElement !== this._home) this._zone.runOutsideAngular(() => queueMicrotask(() => this._place()));
  }

  ngOnDestroy(): void {
    this._navigations?.unsubscribe();
    this._element.nativeElement.remove();
  }

  private _place(): void {
    const { nativeElement: element } = this._element;
    if (!element.isConnected || element.parentElement === this._home) return;
    // A layer outside the pages, such as the notices, stays when the user goes to another page.
    if (!this._home && element.closest('ion-app')) this._leaveWithPage(element);
    this._home = element.closest('.modal-container') ?? element.ownerDocument.body;
    this._home.append(element);
  }

  private _leaveWithPage(element: HTMLElement): void {
    this._navigations = this._router.events
      .pipe(
        // Skips the end of the navigation that opened this page.
        skipWhile((event) => !(event instanceof NavigationStart)),
        filter((event) => event instanceof NavigationEnd),
      )
      .subscribe(() => {
        this._layers.leaveInside(element);
        element.style.display = 'none';
      });
  }
}
