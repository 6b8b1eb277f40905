import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';

const mainPage = '/cabinet/main';

/** The addresses that the user has visited: every way back goes by them. */
@Injectable({ providedIn: 'root' })
export class RoutingState {
  /** Set by a page with tabs: while true, each tab replaces the former one in the history. */
  StopRoutingState = false;
  /** Where the next `toBack` goes instead of the previous page. */
  RoutingUrlBack?: string;

  /** The last navigation led back to a page that the user had visited before. */
  isReturn = false;

  private _history: string[] = [];
  /** The navigation by which a page's own way back leads on. */
  private _leaving?: number;

  constructor(
    private readonly _router: Router,
    private readonly _navigation: NavController,
    globalEvents: GlobalEventService,
  ) {
    _router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ id, urlAfterRedirects }) => this._record(urlAfterRedirects, id === this._leaving));
    // The pages before this one belong to the former company.
    globalEvents.onCompanyChange().subscribe(() => this.beginAnew());
  }

  /** The page before this one; undefined when this one was opened by its address. */
  get former(): string | undefined {
    return this._history.at(-2);
  }

  /** Where "back" leads. */
  get previous(): string {
    return this.RoutingUrlBack || (this.former ?? mainPage);
  }

  /** Goes back and destroys the present page, also when the one before belongs to another tab. */
  toBack(): void {
    const { previous } = this;
    this._history.pop();
    void this._navigation.navigateBack(previous, { replaceUrl: true });
  }

  /** For a page with a way back of its own: "back" from where it leads doesn't return to this page. */
  leaveBy(go: () => void): void {
    const { length } = this._history;
    const before = this._router.currentNavigation();
    go();
    const now = this._router.currentNavigation();
    // It may have asked a question first, or have gone by `toBack`.
    if (now !== before && this._history.length === length) this._leaving = now?.id;
  }

  /** "Back" from the next page skips the current one. */
  clearNowUrl(): void {
    this.clearLastHistory(1);
  }

  clearLastHistory(count: number): void {
    this._history.splice(Math.max(0, this._history.length - count));
  }

  /** "Back" never leads to the pages before this one. */
  beginAnew(): void {
    this._history = this._history.slice(-1);
  }

  private _record(url: string, isLeft: boolean): void {
    this._leaving = undefined;
    if (this.StopRoutingState) this._history.pop();
    // When the user returns to a visited page, the later pages are removed, so that "back" never runs in a circle.
    const visited = this._history.indexOf(url);
    this.isReturn = isLeft || (visited >= 0 && visited < this._history.length - 1);
    if (visited >= 0) this._history.length = visited;
    else if (isLeft) this._history.pop();
    this._history.push(url);
  }
}
