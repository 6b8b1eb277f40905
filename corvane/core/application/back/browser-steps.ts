import { Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationSkipped, Router } from '@angular/router';

/** Steps that follow each other so quickly are one. */
const quickTime = 30;
/** Longer than the browser takes for a step that it can take. */
const stepTime = 500;

/** The browser's own "back" and "forward": it has taken the step by the time anyone hears of it. */
@Injectable({ providedIn: 'root' })
export class BrowserSteps {
  /** Where the page on the screen stands in the browser's history. */
  private _position = getPosition();
  private _isAgreed = false;
  /** What follows once the browser is back at the page on the screen. */
  private _then?: () => void;
  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _router: Router) {
    _router.events.subscribe((event) => {
      const isOver = event instanceof NavigationEnd || event instanceof NavigationSkipped || event instanceof NavigationCancel;
      if (!this._then && event instanceof NavigationEnd) this._position = getPosition();
      else if (this._then && isOver && !this._distance) this._finish();
    });
  }

  /** The step leads back, and not to where the user has agreed to go. */
  get isBack(): boolean {
    return !this._isAgreed && this._distance < 0;
  }

  /**
   * Undoes the step that the router has just begun to follow, as if the user had never left the page. Then `go` learns how to take it
   * after all. False when that is what happens.
   */
  undo(go: (take: () => void) => void): boolean {
    const { _isAgreed: isAgreed, _distance: distance } = this;
    this._isAgreed = false;
    // Where the browser doesn't tell its place, the way back there looks like a step of its own.
    const isReturn = !!this._then && getPosition() === undefined;
    if (isAgreed || !distance || isReturn) return false;
    this._then ??= () =>
      go(() => {
        this._isAgreed = true;
        history.go(distance);
      });
    // The router forgets the step for this one. Cancelled, it would write the page's address over the other one's.
    void this._router.navigateByUrl(this._router.url, { skipLocationChange: true });
    this._wait(() => this._return(), quickTime);
    return true;
  }

  /** Where the browser doesn't tell, it has most likely gone one page back. */
  private get _distance(): number {
    return (getPosition() ?? 0) - (this._position ?? 1);
  }

  private _return(): void {
    this._wait(() => this._finish(), stepTime);
    history.go(-this._distance);
  }

  /** The router has yet to end its own part. */
  private _finish(): void {
    this._wait(() => {
      const { _then: then } = this;
      this._then = undefined;
      then?.();
    });
  }

  private _wait(act: () => void, time = 0): void {
    clearTimeout(this._timer);
    this._timer = setTimeout(act, time);
  }
}

function getPosition(): number | undefined {
  return (window as Partial<Pick<Window, 'navigation'>>).navigation?.currentEntry?.index;
}
