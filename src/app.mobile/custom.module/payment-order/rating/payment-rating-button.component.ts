/*
 * Offers a button that opens a modal rating the payment being filled in. The button is drawn once
 * the stream built in the constructor yields true, and it stays disabled while the form is
 * invalid. A click turns the view model into a model and hands that to the modal.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { LumerantService } from 'corvane/lumerant/lumerant.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { ModalRatingReliabilityOperationComponent } from './modal-rating-reliability-operation.component';

/** Lets companies with the rating service check a payment before it is sent. The service needs the complete order. */
@Component({
  selector: 'payment-rating-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, CustomButtonComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    @if (isConnectedFinCheck$ | async) {
      <kw-form-group>
        <app-custom-button type="plain" size="s" [disabled]="Model.Form.invalid" (click)="checkRating()">
          {{ 'Проверить рейтинг надежности операции' | translate }}
        </app-custom-button>
      </kw-form-group>
    }
  `,
})
export class PaymentRatingButtonComponent {
  @Input({ required: true }) Model!: TransferPaymentOrderViewModel;

  readonly isConnectedFinCheck$: Observable<boolean>;

  constructor(
    user: UserCorporateService,
    lumerant: LumerantService,
    private readonly _modals: IModalService,
  ) {
    // Both the organization's flag and the service's own answer must be true. Without an
    // organization the flag is undefined, Boolean() makes it false and the service isn't asked.
    // The service is asked again only when the organization stream emits, not when its answer
    // changes by itself.
    this.isConnectedFinCheck$ = user.userOrganization$.pipe(
      map((organization) => Boolean(organization?.LumerantFCAllowed) && lumerant.canCheckPaymentRating()),
    );
  }

  checkRating(): void {
    const container = this._modals.showModal(ModalRatingReliabilityOperationComponent);
    // The modal gets its payment before it opens, so that it has data when it appears. Nothing
    // here waits for open() or uses its result.
    container.InnerComponent.instance.initialize(this.Model.toModel());
    void container.open();
  }
}
