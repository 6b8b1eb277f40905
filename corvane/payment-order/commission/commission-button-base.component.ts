/*
 * Holds what a commission button needs besides its template. A call of getCommission clears the
 * former result, sends the payment to the form manager and puts the answer into the shared Model,
 * or shows an error in a modal window.
 */
import { Directive, Input, OnDestroy } from '@angular/core';
import { finalize, Subscription, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';

/** Asks the bank for the commission of the payment. Subclasses draw the button and the answer. */
@Directive()
export abstract class CommissionButtonBaseComponent implements OnDestroy {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  loading = false;

  private _request?: Subscription;

  constructor(
    private readonly _modalService: IModalService,
    private readonly _formManager: TransferPaymentOrderFormManagerService,
  ) {}

  ngOnDestroy(): void {
    // Unsubscribing also runs finalize, and a late answer can't reach the Model any more.
    this._request?.unsubscribe();
  }

  getCommission(): void {
    // Set before subscribing, as finalize would reset it at once if the request ended
    // synchronously.
    this.loading = true;
    // The former sum must not stay visible while the new one is awaited, or after a failure.
    this.Model.commissions = undefined;
    this._request = this._formManager
      .getComissionDescription(this.Model)
      .pipe(
        // After a change of the form the answer would belong to another payment.
        takeUntil(this.Model.Form.valueChanges),
        finalize(() => (this.loading = false)),
      )
      .subscribe({
        // A refusal by the bank arrives here as an ordinary answer, with success unset and perhaps
        // a message. If the form changes first, neither handler runs, and commissions stays
        // undefined.
        next: (answer) => {
          if (answer.success) this.Model.commissions = this._formManager.prepareCommissionDescription(answer);
          else this._modalService.showError(ErrorModel.create(answer.message ?? ''));
        },
        error: (failure) => this._modalService.showError(failure),
      });
  }
}
