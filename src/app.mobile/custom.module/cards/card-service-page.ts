import { Directive, inject } from '@angular/core';
import { finalize, Observable, switchMap, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CardAreaPage } from './card-area-page';
import { CardClaimEndingService } from './card-claim-ending.service';

/** A page with the settings of a card's service, which the user changes by a claim. */
@Directive()
export abstract class CardServicePage<TForm extends DocumentCreateFormViewModel> extends CardAreaPage {
  model?: TForm;
  sending = false;

  private readonly _claimEnding = inject(CardClaimEndingService);

  constructor(
    protected readonly _formManager: CardClaimFormManagerService<TForm>,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  protected abstract createForm(): TForm;

  /** Begins with a new form: what was entered on the last visit is dropped when the user leaves. */
  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this.reading.readAnew();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this._forget();
  }

  submit(): void {
    if (this.model?.Form.valid) this._apply();
  }

  /** Has the claim signed and sent without a check of its fields. */
  protected _apply(): void {
    const { model } = this;
    if (!model || this.sending) return;
    this.sending = true;
    this._formManager
      .applyAction(model, DocumentActions.save_and_sign)
      .pipe(
        finalize(() => (this.sending = false)),
        switchMap(() => this._claimEnding.tell(model)),
      )
      .subscribe({
        // A user who has gone to another page meanwhile stays there.
        next: () => this.model && this.toCard(),
        error: (failure) => this._modals.showError(failure),
      });
  }

  /** Drops what was entered. */
  protected _startAgain(): void {
    this._forget();
    this.reading.readAnew();
  }

  /** Reading the card again doesn't replace a form that is being filled in. */
  protected override show(card: CardModel): Observable<unknown> | void {
    if (this.model) return;
    return this._formManager.initialize(this.createForm(), { ...this.getConfig(card) }).pipe(tap((form) => (this.model = form)));
  }

  protected getConfig({ Id }: CardModel): object {
    return { cardId: Id };
  }

  private _forget(): void {
    this.model?.unsubscribeFromChanges();
    this.model = undefined;
  }
}
