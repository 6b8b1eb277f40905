import { Directive } from '@angular/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ContragentAutosave } from 'corvane/contragent/edit-form/contragent-autosave';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';

/**
 * A page with a form. It stays alive behind the other tabs, with all that has been typed. Once the user has given the form
 * up or has saved it, the next visit begins anew: `isOpen` guards the form in the template.
 */
@Directive()
export abstract class FormPageBase {
  isOpen = true;

  private _leaving?: Subscription;

  constructor(
    protected readonly _back: GoBackService,
    protected readonly _routing: RoutingState,
    private readonly _autosave: ContragentAutosave,
  ) {}

  ionViewWillEnter(): void {
    // Hidden pages aren't drawn: the former form has yet to go.
    if (!this.isOpen) setTimeout(() => (this.isOpen = true));
    this._leaving = this._back.goBackEvent.subscribe(() => void this.leaveForm());
  }

  ionViewWillLeave(): void {
    this._leaving?.unsubscribe();
  }

  /** The phone's own "back" asks like the arrow in the bar. */
  async leaveForm(): Promise<void> {
    if (await this._back.showLostDataAlertByPromise()) this.giveUp();
  }

  giveUp(): void {
    this.end();
    this._routing.toBack();
  }

  end(): void {
    this.isOpen = false;
    this._autosave.clear();
  }

  /** "Back" from the next page doesn't open the form again. */
  protected forgetPage(): void {
    this.end();
    this._routing.clearNowUrl();
    this._back.forgetCurrentRoute();
  }
}
