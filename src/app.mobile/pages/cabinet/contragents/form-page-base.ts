import { ChangeDetectorRef, Directive, inject } from '@angular/core';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ContragentAutosave } from 'corvane/contragent/edit-form/contragent-autosave';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { injectHiddenEnd } from '../page-stack';

/**
 * A page with a form. It stays alive behind the other tabs, with all that has been typed. Once the user has given the form
 * up or has saved it, the next visit begins anew: `isOpen` guards the form in the template.
 */
@Directive()
export abstract class FormPageBase {
  isOpen = true;
  /** The user may go on to another tab while the form is being saved. */
  protected isInFront = false;

  private readonly _view = inject(ChangeDetectorRef);
  private readonly _endIfHidden = injectHiddenEnd();

  constructor(
    _back: GoBackService,
    protected readonly _routing: RoutingState,
    private readonly _autosave: ContragentAutosave,
  ) {}

  ionViewWillEnter(): void {
    this.isInFront = true;
    // Hidden pages aren't drawn: the former form has yet to go.
    if (!this.isOpen) setTimeout(() => this.openAnew());
  }

  ionViewWillLeave(): void {
    this.isInFront = false;
  }

  giveUp(): void {
    this.end();
    this._routing.toBack();
  }

  end(): void {
    this.close();
    this._autosave.clear();
    this._endIfHidden();
  }

  private openAnew(): void {
    // Nobody promises that the page has been drawn without the form in the meantime.
    this._view.detectChanges();
    this.isOpen = true;
  }

  protected close(): void {
    this.isOpen = false;
  }
}
