import { watchCompany } from 'corvane/core/storage/company-holder';

/** Remembers the page on the screen, for work that ends later. The same address in another company counts as another page. */
export class OpenPage {
  readonly path = location.pathname;
  private readonly _isCompanyHere = watchCompany();

  /** Whether the user is on that page now, even if they have been elsewhere in between. */
  get isHere(): boolean {
    return location.pathname === this.path && this._isCompanyHere();
  }
}
