/*
 * Compares the account typed in the form with those of the chosen counterparty and, on a click,
 * has the directory store the new one. The offer is worked out from the model at each read and
 * needs no flag of its own. After saving, the fresh list of accounts is written into the same
 * counterparty object, which makes the comparison fail and takes the button away.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subject, switchMap, takeUntil } from 'rxjs';

import { ContragentService } from 'corvane/contragent/contragent.service';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';

/** Offers to save the payee's account when a counterparty from the directory is paid to an account that the directory doesn't have. */
@Component({
  selector: 'save-payee-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (isNew) {
      <button type="button" [disabled]="isSaving" (click)="saveAccount()">{{ 'Сохранить счёт у контрагента' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      justify-self: start;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }
  `,
})
export class SavePayeeAccountComponent implements OnDestroy {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  protected isSaving = false;
  /**
   * Ends the saving chain when the component goes, so a late answer no longer touches the
   * counterparty.
   */
  private readonly _destroyed = new Subject<void>();

  constructor(private readonly _contragents: ContragentService) {}

  protected get isNew(): boolean {
    const { ContragentRequisites, ControlsMap, Payee, PayeeAccount, Readonly } = this.Model;
    // Without a chosen counterparty both are undefined, and the missing `Accounts` then keep the
    // button hidden.
    const { Accounts, Inn } = Payee.Contragent ?? {};
    const isRight = ControlsMap.CorrAccNumber.Control.valid && ControlsMap.CorrBankBik.Control.valid;
    // With another INN, or at the treasury, the account belongs to another payee.
    const isSame = (ContragentRequisites.getFormValue('Inn') || '0') === (Inn || '0') && !PayeeAccount.isForBudgetForm;
    // A counterparty with an empty list gets the offer, as `every` is true for no items, while a
    // missing list gives false. With accounts A and B on file, typing C shows the button and
    // typing B hides it.
    return !Readonly && isRight && isSame && !!Accounts?.every(({ CorrAccNumber }) => CorrAccNumber !== PayeeAccount.accNumber);
  }

  ngOnDestroy(): void {
    this._destroyed.next();
  }

  protected saveAccount(): void {
    const { Payee, PayeeAccount } = this.Model;
    // Kept from before the request, so the answer goes to the counterparty it was asked for even
    // if another has been chosen meanwhile.
    const payee = Payee.Contragent;
    // Disables the button, so a second click can't send the account twice.
    this.isSaving = true;
    this._contragents
      .saveAccount(payee, { CorrAccNumber: PayeeAccount.accNumber, CorrBankBik: PayeeAccount.bik })
      .pipe(
        // The directory is read again to see whether the account was saved.
        switchMap(() => this._contragents.getCorrespondentList()),
        finalize(() => (this.isSaving = false)),
        takeUntil(this._destroyed),
      )
      .subscribe({
        next: (list) => {
          const current = list.find(({ Id }) => Id === payee?.Id);
          // If the counterparty isn't in the list that was read again, its accounts stay as they
          // were and the offer remains.
          if (payee && current) payee.Accounts = current.Accounts;
        },
        // A failure shows no message. `finalize` enables the button again, so the user can repeat
        // the attempt.
        error: () => undefined,
      });
  }
}
