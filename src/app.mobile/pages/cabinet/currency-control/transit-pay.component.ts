/*
 * Runs the order as a currency claim page, with a view model built for the transit id in the
 * route. Actions from the form frame pass through toAction, which holds back an order with valid
 * fields that can't be submitted yet and shows a warning about the rate. Everything else goes to
 * the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { TransitPayPrimeFormManagerService } from 'corvane/currency-control/transit/transit-pay-prime-form-manager.service';
import { TransitPayPrimeFormViewModel } from 'corvane/currency-control/transit/transit-pay-prime-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { TransitPayPrimeFormComponent } from 'src/app.mobile/custom.module/currency-control/transit-pay-prime-form.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { CurrencyClaimPage } from './currency-claim-page';

/** The order for currency that has come to a transit account. */
@Component({
  selector: 'transit-pay',
  providers: [{ provide: DocumentFormManagerService, useClass: TransitPayPrimeFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, TransitPayPrimeFormComponent],
  template: `
    <app-form-page title="Распоряжение на списание средств с транзитного счета" [page]="this">
      @if (Model) {
        <transit-pay-prime-form [model]="Model" />
      }
    </app-form-page>
  `,
})
export class TransitPayComponent extends CurrencyClaimPage<TransitPayPrimeFormViewModel> {
  protected override readonly notices = {
    saved: 'Распоряжение на списание средств с транзитного счета сохранено.',
    sent: 'Распоряжение на списание средств с транзитного счета отправлено в банк.',
  };

  /** The rate may have expired since the buttons were drawn. */
  override toAction(action: string): void {
    // Without a Model both names are undefined, so the condition is false and the base class
    // handles the action.
    const { Form, ValiForSubmit } = this.Model ?? {};
    // An invalid form goes to the base class too, so the user hears of the rate only once the
    // fields are right. With valid fields and ValiForSubmit false, the warning replaces the
    // action, whichever action it is.
    if (Form?.valid && !ValiForSubmit) this._modals.showWarning('Чтобы продать валюту, узнайте курс банка');
    else super.toAction(action);
  }

  protected createForm(): TransitPayPrimeFormViewModel {
    return new TransitPayPrimeFormViewModel(this._route.snapshot.params['transitId'], 'На свой счет в ВЕЛМОРЕ');
  }
}
