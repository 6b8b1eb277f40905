import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import {
  RegularPaymentFormConfig,
  RegularPaymentsCreateFormManagerService,
} from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { RegularPaymentFieldsComponent } from './regular-payment-fields.component';

/** The claim for a regular payment. */
@Component({
  selector: 'regular-payments-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, RegularPaymentFieldsComponent],
  templateUrl: './regular-payments-create.component.html',
})
export class RegularPaymentsCreateComponent
  extends DocumentFormPage<RegularPaymentsCreateViewModel, RegularPaymentFormConfig>
  implements OnInit
{
  constructor(
    formManager: RegularPaymentsCreateFormManagerService,
    modalService: IModalService,
    private readonly _route: ActivatedRoute,
    routingState: RoutingState,
    goBack: GoBackService,
    ending: DocumentEndingService,
  ) {
    super(formManager, ending, modalService, routingState, goBack);
  }

  ngOnInit(): void {
    this.initialize({ paymentId: this._route.snapshot.queryParams['id'] });
  }

  protected createForm(): RegularPaymentsCreateViewModel {
    return new RegularPaymentsCreateViewModel();
  }
}
