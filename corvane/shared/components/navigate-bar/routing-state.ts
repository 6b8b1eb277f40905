import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';

const mainPage = '/cabinet/main';

/** The addresses that the user has visited: the way back of the navigation bars. */
@Injectable({ providedIn: 'root' })
export class RoutingState {
  /** While a page with tabs sets this, its tabs take each other's place in the history instead of adding to it. */
  StopRoutingState = false;
  /** Where the next `toBack` goes instead of the previous page. */
  RoutingUrlBack?: string;

  private _history: string[] = [];

  constructor(
    private readonly _router: Router,
    private readonly _navigation: NavController,
    globalEvents: GlobalEventService,
  ) {
    _router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => this._record(urlAfterRedirects));
    // The pages before this one were the former company's.
    globalEvents.onCompanyChange().subscribe(() => (this._history = this._history.slice(-1)));
  }

  /** Where "back" leads. */
  get previous(): string {
    return this.RoutingUrlBack || (this._history.at(-2) ?? mainPage);
  }

  /** The page that the user leaves ends, also when the one before it belongs to another tab. */
  toBack(): void {
    // The second of two quick taps must not take the page before along.
    if (this._router.currentNavigation()?.extras.replaceUrl) return;
    const { previous } = this;
    this._history.pop();
    void this._navigation.navigateBack(previous, { replaceUrl: true });
  }

  /** "Back" from the next page skips the current one. */
  clearNowUrl(): void {
    this.clearLastHistory(1);
  }

  clearLastHistory(count: number): void {
    this._history.splice(Math.max(0, this._history.length - count));
  }

  private _record(url: string): void {
    if (this.StopRoutingState) this._history.pop();
    // Whoever returns to a visited page has left what came after it, so "back" never runs in a circle.
    const visited = this._history.indexOf(url);
    if (visited >= 0) this._history.length = visited;
    this._history.push(url);
  }
}
