import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

/** The browser's own "back" and "forward": it has taken the step by the time anyone hears of it. */
@Injectable({ providedIn: 'root' })
export class BrowserSteps {
  /** Where the page on the screen stands in the browser's history. */
  private _position = getPosition();
  private _isAgreed = false;

  constructor(private readonly _router: Router) {
    _router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => (this._position = getPosition()));
  }

  /**
   * Undoes the step that the router has just begun to follow, as if the user had never left the page. Yields how to take it after
   * all; nothing when that is what happens.
   */
  undo(): (() => void) | undefined {
    const { _isAgreed: isAgreed } = this;
    this._isAgreed = false;
    // Where the browser doesn't tell, it has most likely gone one page back.
    const distance = (getPosition() ?? 0) - (this._position ?? 1);
    if (isAgreed || !distance) return undefined;
    // The router forgets the step for this one. Cancelled, it would write the page's address over the other one's.
    void this._router.navigateByUrl(this._router.url, { skipLocationChange: true });
    history.go(-distance);
    return () => {
      this._isAgreed = true;
      history.go(distance);
    };
  }
}

function getPosition(): number | undefined {
  return (window as Partial<Pick<Window, 'navigation'>>).navigation?.currentEntry?.index;
}
