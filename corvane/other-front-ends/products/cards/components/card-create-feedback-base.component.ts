/*
 * Takes a card request through two steps: it creates the claim, then opens the confirmation with
 * the id of that claim. `loading` stays true across both, so a second request cannot start in
 * between. Subclasses supply the form and the `loading` flag.
 */
import { Directive, Input } from '@angular/core';
import { finalize } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { CardService } from 'corvane/products/cards/card.service';
import { ProgCardModel } from 'corvane/products/cards/models/prog-card.model';

/** Creates the claim for an offered card and asks the user to confirm it. */
@Directive()
export abstract class CardCreateFeedbackBaseComponent {
  @Input() ProgCard?: ProgCardModel;

  abstract cardCreateViewModel: FormBaseViewModel;
  abstract loading: boolean;

  constructor(
    protected readonly _modals: IModalService,
    protected readonly _cards: CardService,
    protected readonly _confirmations: ConfirmationManagerBaseService,
  ) {}

  newCard(request: object): void {
    // An invalid form sends nothing; its fields are marked so that their errors can show.
    if (this.cardCreateViewModel.Form.invalid) return this.cardCreateViewModel.markAsTouched();
    if (this.loading) return;
    this.loading = true;
    this._cards.requestOpenCard(request).subscribe({
      next: ({ ErrorModel: failure, IsSuccess, Result }) => {
        // `loading` is not reset here, because `sendConfirm` does that when the confirmation ends.
        // An answer without a result counts as a failure even if it reports success.
        if (IsSuccess && Result) this.sendConfirm(String(Result.id));
        else this._fail(failure);
      },
      error: (failure) => this._fail(failure),
    });
  }

  /** Shows no message when the user closes the confirmation. */
  sendConfirm(documentId: string): void {
    this._confirmations
      .openConfirm(documentId)
      .pipe(finalize(() => (this.loading = false)))
      .subscribe({
        next: () => this.onSuccess(),
        error: (failure) => this._modals.showError(ErrorModel.safeCast(failure).ErrorText),
      });
  }

  onSuccess(): void {
    this._modals.showSuccess('Заявка на карту успешно отправлена');
  }

  /**
   * Receives either the error from an answer or a failed request, hence the cast.
   */
  private _fail(failure: unknown): void {
    this.loading = false;
    this._modals.showError(ErrorModel.safeCast(failure));
  }
}
