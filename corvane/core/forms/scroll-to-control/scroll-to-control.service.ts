import { Injectable } from '@angular/core';

/** Where the current page scrolls, for fields that scroll themselves into view. */
@Injectable({ providedIn: 'root' })
export class ScrollToControlService {
  ContainerScrollingElRef?: HTMLElement | null;
  private _navbarHeight = 0;

  /** The navigation bar covers the top of the page; its height is read once. */
  set NavbarElRef(navbar: HTMLElement | null | undefined) {
    this._navbarHeight = navbar?.offsetHeight ?? 0;
  }

  get NavbarHeight(): number {
    return this._navbarHeight;
  }
}
