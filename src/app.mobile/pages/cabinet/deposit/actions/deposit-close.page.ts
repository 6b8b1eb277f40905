import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DepositReturnFormViewModel } from 'corvane/products/deposits/claims/deposit-return-form.view-model';
import { DepositActionsBasePage } from './deposit-actions-base.page';
import { depositClaimPieces } from './deposit-claim-pieces';

/** Closes a deposit before its end. */
@Component({
  selector: 'deposit-close',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: depositClaimPieces,
  templateUrl: './deposit-actions.page.html',
})
export class DepositClosePage extends DepositActionsBasePage {
  override docType = DocumentTypes.early_deposit_return;
  override headerText = 'Досрочное расторжение депозита';
  override submitButtonText = 'Закрыть депозит';
  override successMessage = 'Заявка на досрочное закрытие депозита успешно отправлена в банк';
  override note = 'Банк пересчитает проценты по ставке досрочного расторжения';

  private _isClosed = false;

  /** There is no deposit any more to return to. */
  override toBack(): void {
    if (this._isClosed) void this._router.navigateByUrl('/cabinet/main');
    else super.toBack();
  }

  protected override finish(model: DepositReturnFormViewModel, outcome: DocumentOutcome): void {
    this._isClosed = outcome === 'sent' && this.docType === DocumentTypes.early_deposit_return;
    super.finish(model, outcome);
  }
}
