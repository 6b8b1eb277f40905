import { watchCompany } from 'corvane/core/storage/company-holder';

/** The page on the screen now, for whatever ends later: another company's page at the same address is not this one. */
export class OpenPage {
  readonly path = location.pathname;
  private readonly _isCompanyHere = watchCompany();

  /** Its user is there, whatever they have looked at meanwhile. */
  get isHere(): boolean {
    return location.pathname === this.path && this._isCompanyHere();
  }
}
