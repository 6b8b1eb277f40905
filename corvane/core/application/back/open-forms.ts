import { Injectable } from '@angular/core';

import { Drafts } from './drafts';

/** The bar of a page, which knows whether the page holds a form and how it is left. */
export interface FormBar {
  readonly element: HTMLElement;
  readonly isForm: boolean;
  goBack(): void;
  /** Asks whether to drop what has been entered, and then leaves the page, or lets somebody else take the user away. */
  showAlert(leave?: () => void): Promise<void>;
}

/** Knows the forms on the app's pages: whichever way leads out of one, its user is asked in the same way. */
@Injectable({ providedIn: 'root' })
export class OpenForms {
  private readonly _bars = new Set<FormBar>();

  constructor(private readonly _drafts: Drafts) {}

  /** On the screen; pages that stay alive behind it are hidden. */
  get shown(): FormBar | undefined {
    return [...this._bars].find(({ element, isForm }) => isForm && element.checkVisibility());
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
