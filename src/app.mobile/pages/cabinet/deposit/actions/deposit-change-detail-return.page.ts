/*
 * Reuses the closing page for another claim by replacing its type and texts. As docType is no
 * longer early_deposit_return, the inherited closing steps are skipped: no termination rates are
 * read, and leaving after sending follows the usual way. Once the deposit is known, its product
 * code decides on the note.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DepositDetailsViewModel } from 'corvane/products/deposits/details/deposit-details.view-model';
import { personalDepositCodes } from 'corvane/products/deposits/enums/personal-deposit-codes';
import { depositClaimPieces } from './deposit-claim-pieces';
import { DepositClosePage } from './deposit-close.page';

/** Changes the account to which a deposit is paid out at its end. */
@Component({
  selector: 'deposit-change-detail-return',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: depositClaimPieces,
  templateUrl: './deposit-actions.page.html',
})
export class DepositChangeDetailReturnPage extends DepositClosePage {
  override docType = DocumentTypes.change_details_return_deposit;
  override headerText = 'Изменение реквизитов счёта перечисления депозита';
  override submitButtonText = 'Изменить';
  override successMessage = 'Заявка на изменение реквизитов счёта перечисления депозита успешно отправлена в банк';
  override note = '';
  /** The deposit was opened by a personal offer to this company. */
  isPersonal = false;

  override initModel(product: DepositDetailsViewModel): void {
    // The base method may return early when it resumes a form, but the lines below still run, so
    // the note appears then too.
    super.initModel(product);
    this.isPersonal = personalDepositCodes.includes(product.Model.ProductCode);
    this.note = this.isPersonal ? 'Остальные условия персонального предложения не изменятся' : '';
  }
}
