/*
 * Supplies the document type, texts and form with which the inherited deposit action page makes a
 * claim for a partial withdrawal.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DepositWithDrawFormViewModel } from 'corvane/products/deposits/claims/deposit-withdraw-form.view-model';
import { DepositActionsBasePage } from './deposit-actions-base.page';
import { depositClaimPieces } from './deposit-claim-pieces';

/** Withdraws a part of a deposit. */
@Component({
  selector: 'deposit-withdraw',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: depositClaimPieces,
  templateUrl: './deposit-actions.page.html',
})
export class DepositWithdrawPage extends DepositActionsBasePage {
  override docType = DocumentTypes.partial_deposit_return;
  override headerText = 'Частичное снятие средств с депозита';
  override submitButtonText = 'Снять';
  override successMessage = 'Заявка на частичное снятие средств с депозита успешно отправлена в банк';

  protected override createForm(): DepositWithDrawFormViewModel {
    // The non-null assertion makes a loaded product a precondition: with product undefined,
    // reading Model throws here, before any form exists. The accounts are handed over as a stream,
    // the banks as a plain value.
    return new DepositWithDrawFormViewModel(this._accounts$, this.product!.Model, this._banks);
  }
}
