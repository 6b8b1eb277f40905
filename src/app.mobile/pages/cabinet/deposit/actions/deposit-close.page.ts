import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Observable, of, tap } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositReturnFormViewModel } from 'corvane/products/deposits/claims/deposit-return-form.view-model';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { findRateOfToday } from 'corvane/products/deposits/models/deposit-term-rate';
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

  private readonly _deposits = inject(DepositService);
  private _earlyRate?: number;

  private get _isClosing(): boolean {
    return this.docType === DocumentTypes.early_deposit_return;
  }

  /**
   * The interest rate may depend on the day of closing. If the bank has no rate for today, the deposit's own is shown. If the rates can't
   * be read, the claim can't be signed, as a closing can't be undone.
   */
  protected override prepare({ Number: accountNumber, RateEarlyTermination }: DepositModel): Observable<unknown> {
    if (!this._isClosing) return of(undefined);
    return this._deposits
      .getDepositTermRates(accountNumber)
      .pipe(tap((rates) => (this._earlyRate = findRateOfToday(rates) ?? RateEarlyTermination)));
  }

  protected override createForm(): DepositReturnFormViewModel {
    const form = super.createForm();
    if (this._earlyRate !== undefined) form.setEarlyRate(this._earlyRate);
    return form;
  }

  /** The deposit is closed, so there is no page of it to return to. */
  protected override leave(model: DepositReturnFormViewModel): void {
    if (this._isClosing && model.run.outcome === 'sent') this._ending.goOn(this._page, ['/cabinet/main']);
    else super.leave(model);
  }
}
