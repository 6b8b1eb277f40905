import { Injectable } from '@angular/core';

import { Drafts } from './drafts';

/** The bar of a page, which knows how the page is left. */
export interface FormBar {
  readonly element: HTMLElement;
  readonly isForm: boolean;
  /** The user can go back by it. */
  readonly hasArrow: boolean;
  /** Where that leads, unless the page goes back in a way of its own. */
  readonly target?: string;
  /** Something has been typed or chosen on the page. */
  readonly hasInput: boolean;
  /** Presses the arrow. */
  goBack(): void;
  /** Asks whether to drop what has been entered, and then leaves the page, or lets somebody else take the user away. */
  showAlert(leave?: () => void): Promise<void>;
}

/** Knows the bars of the app's pages: whichever way leads out of a page goes by its arrow, and asks in the same way. */
@Injectable({ providedIn: 'root' })
export class OpenForms {
  private readonly _bars = new Set<FormBar>();

  constructor(private readonly _drafts: Drafts) {}

  /** The arrow on the screen; pages that stay alive behind it are hidden. */
  get shown(): FormBar | undefined {
    return [...this._bars].findLast(({ element, hasArrow }) => hasArrow && element.checkVisibility());
  }

  /** Something has been typed or chosen on a page that is still alive. */
  get isAnyFilled(): boolean {
    return (
      this._drafts.isAnyFilled ||
      [...this._bars].some(({ element }) => {
        const page = element.closest<HTMLElement>('.ion-page');
        return page && this.isFilled(page);
      })
    );
  }

  /** A form that isn't among the drafts: it stays with its page. */
  has(page: HTMLElement): boolean {
    return !this._drafts.hasPage(page) && [...this._bars].some(({ element, isForm }) => isForm && page.contains(element));
  }

  /** The user has typed or chosen something there. */
  isFilled(page: HTMLElement): boolean {
    return this.has(page) && page.querySelector('.ng-dirty') !== null;
  }

  /** A page behind the one on the screen is more than something that has been looked at. */
  isLeftAt({ element, url }: { element: HTMLElement; url: string }): boolean {
    return this._drafts.isLeftAt(url) || this.isFilled(element);
  }

  add(bar: FormBar): void {
    this._bars.add(bar);
  }

  remove(bar: FormBar): void {
    this._bars.delete(bar);
  }
}
