/*
 * Binds the general form page to regular payments by supplying the form manager, the configuration
 * and an empty model. The course of the form is inherited from DocumentFormPage, and the tab form
 * builds on this class in turn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import {
  RegularPaymentFormConfig,
  RegularPaymentsCreateFormManagerService,
} from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';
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
export class RegularPaymentsCreateComponent extends DocumentFormPage<RegularPaymentsCreateViewModel, RegularPaymentFormConfig> {
  protected override readonly notices = { saved: 'Заявка сохранена. Подпишите её, чтобы платежи начались.' };

  constructor(formManager: RegularPaymentsCreateFormManagerService) {
    super(formManager);
  }

  protected override getConfig(): RegularPaymentFormConfig {
    // The id comes from the query, as the route "create" has no parameter: "create?id=7" gives the
    // string '7', and without a query paymentId is undefined.
    return { paymentId: this._route.snapshot.queryParams['id'] };
  }

  /**
   * Returns a new model at each call, so no input carries over between forms.
   */
  protected createForm(): RegularPaymentsCreateViewModel {
    return new RegularPaymentsCreateViewModel();
  }
}
