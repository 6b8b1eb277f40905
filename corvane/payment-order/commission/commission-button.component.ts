import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription, takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** Tells what the bank will take for the payment, when the user asks. */
@Component({
  selector: 'commission-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, MoneyComponent, TranslatePipe],
  templateUrl: './commission-button.component.html',
  styleUrl: './commission-button.component.scss',
})
export class CommissionButtonComponent implements OnDestroy {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  loading = false;

  private _request?: Subscription;

  constructor(
    private readonly _modalService: IModalService,
    private readonly _formManager: TransferPaymentOrderFormManagerService,
  ) {}

  ngOnDestroy(): void {
    this._request?.unsubscribe();
  }

  getCommission(): void {
    this.loading = true;
    this.Model.commissions = undefined;
    this._request = this._formManager
      .getComissionDescription(this.Model)
      .pipe(
        // What has changed since is another payment.
        takeUntil(this.Model.Form.valueChanges),
        finalize(() => (this.loading = false)),
      )
      .subscribe({
        next: (answer) => {
          if (answer.success) this.Model.commissions = this._formManager.prepareCommissionDescription(answer);
          else this._modalService.showError(ErrorModel.create(answer.message ?? ''));
        },
        error: (failure) => this._modalService.showError(failure),
      });
  }
}
