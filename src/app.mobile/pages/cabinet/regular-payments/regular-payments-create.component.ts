import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import {
  RegularPaymentFormConfig,
  RegularPaymentsCreateFormManagerService,
} from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ContragentCheckRatingMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating.component';
import { SelectedBankComponent } from 'src/app.mobile/custom.module/contragent/selected-bank.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** The claim for a payment that repeats itself. */
@Component({
  selector: 'regular-payments-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    ContragentCheckRatingMobileComponent,
    CustomSelectFormControlComponent,
    DocumentFormFrameComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    NotificationAlertComponent,
    SelectedBankComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './regular-payments-create.component.html',
})
export class RegularPaymentsCreateComponent
  extends DocumentFormPage<RegularPaymentsCreateViewModel, RegularPaymentFormConfig>
  implements OnInit
{
  protected readonly tariffUrl = RegularPaymentModuleOptions.instance.regularPaymentOptions.tariffUrl;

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
