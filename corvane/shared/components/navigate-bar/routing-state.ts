import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';

const mainPage = '/cabinet/main';

/** The addresses that the user has visited. The navigation bars go back by them. */
@Injectable({ providedIn: 'root' })
export class RoutingState {
  /** Set by a page with tabs: while true, each tab replaces the former one in the history. */
  StopRoutingState = false;
  /** Where the next `toBack` goes instead of the previous page. */
  RoutingUrlBack?: string;

  private _history: string[] = [];

  constructor(
    router: Router,
    private readonly _navigation: NavController,
    globalEvents: GlobalEventService,
  ) {
    router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => this._record(urlAfterRedirects));
    // The pages before this one belong to the former company.
    globalEvents.onCompanyChange().subscribe(() => (this._history = this._history.slice(-1)));
  }

  /** Where "back" leads. */
  get previous(): string {
    return this.RoutingUrlBack || (this._history.at(-2) ?? mainPage);
  }

  /** Goes back and destroys the present page, also when the one before belongs to another tab. */
  toBack(): void {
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
    // When the user returns to a visited page, the later pages are removed, so that "back" never runs in a circle.
    const visited = this._history.indexOf(url);
    if (visited >= 0) this._history.length = visited;
    this._history.push(url);
  }
}
