import { Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationSkipped, Router } from '@angular/router';

/** In milliseconds. Further steps within this time are undone together with the first one. */
const quickTime = 30;
/** In milliseconds. When the browser hasn't taken a step by then, it won't. */
const stepTime = 500;

/** Undoes the browser's own "back" and "forward". The browser has already taken such a step when the router tells of it. */
@Injectable({ providedIn: 'root' })
export class BrowserSteps {
  /** Where the page on the screen stands in the browser's history. */
  private _position = getPosition();
  private _isAgreed = false;
  /** Called once the browser is back at the page on the screen. */
  private _then?: () => void;
  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _router: Router) {
    _router.events.subscribe((event) => {
      const isOver = event instanceof NavigationEnd || event instanceof NavigationSkipped || event instanceof NavigationCancel;
      if (!this._then && event instanceof NavigationEnd) this._position = getPosition();
      else if (this._then && isOver && !this._distance) this._finish();
    });
  }

  /** The browser has gone back, and not by a step that the user has agreed to. */
  get isBack(): boolean {
    return !this._isAgreed && this._distance < 0;
  }

  /**
   * Undoes the step that the router has just begun to follow, so that the user stays on the page. Then `go` gets a function that takes the
   * step after all. Returns false for a step that goes through, such as that one.
   */
  undo(go: (take: () => void) => void): boolean {
    const { _isAgreed: isAgreed, _distance: distance } = this;
    this._isAgreed = false;
    // Browsers without `navigation` don't tell their position: there our own way back looks like a new step.
    const isReturn = !!this._then && getPosition() === undefined;
    if (isAgreed || !distance || isReturn) return false;
    this._then ??= () =>
      go(() => {
        this._isAgreed = true;
        history.go(distance);
      });
    // This navigation replaces that of the step. If that one were cancelled, the router would write this page's address over the other
    // one's.
    void this._router.navigateByUrl(this._router.url, { skipLocationChange: true });
    this._wait(() => this._return(), quickTime);
    return true;
  }

  /** In browsers without `navigation` the distance is unknown, and one page back the most likely. */
  private get _distance(): number {
    return (getPosition() ?? 0) - (this._position ?? 1);
  }

  private _return(): void {
    this._wait(() => this._finish(), stepTime);
    history.go(-this._distance);
  }

  /** Waits until the router has finished its own part. */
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
