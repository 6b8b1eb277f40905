import { Injectable } from '@angular/core';

import { Drafts } from './drafts';

/** The bar of a page with its back arrow. */
export interface FormBar {
  readonly element: HTMLElement;
  readonly isForm: boolean;
  /** The bar shows a back arrow. */
  readonly hasArrow: boolean;
  /** Where the arrow leads, unless the page handles it itself. */
  readonly target?: string;
  /** Something has been typed or chosen on the page. */
  readonly hasInput: boolean;
  /** Presses the arrow. */
  goBack(): void;
  /** Asks whether to drop what has been entered; then leaves the page, or calls `leave` instead. */
  showAlert(leave?: () => void): Promise<void>;
}

/** Knows the bars of the app's pages, so that every way out of a page works like its arrow and asks the same question. */
@Injectable({ providedIn: 'root' })
export class OpenBars {
  private readonly _bars = new Set<FormBar>();

  constructor(private readonly _drafts: Drafts) {}

  /** The bar on the screen that has an arrow. Pages that stay alive behind it are hidden. */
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

  /** Whether the page has a form that `Drafts` doesn't keep. Such a form ends with its page. */
  has(page: HTMLElement): boolean {
    return !this._drafts.hasPage(page) && [...this._bars].some(({ element, isForm }) => isForm && page.contains(element));
  }

  /** The user has typed or chosen something there. */
  isFilled(page: HTMLElement): boolean {
    return this.has(page) && page.querySelector('.ng-dirty') !== null;
  }

  /** A page behind the one on the screen holds something that the user has entered. */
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
