/*
 * Adds the phone's submit and cancel behaviour to the shared base of the counterparty's form. A
 * submit passes through a guard against repeats, a fix-up of the requisites and a validity check
 * before the base class sends anything. A refused submit marks the fields and is counted, while
 * cancelling only tells the parent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentDaDataManagerService } from 'corvane/contragent/contragent-dadata-manager.service';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentEditCorporateBaseComponent } from 'corvane/contragent/edit-form/contragent-edit-corporate-base.component';
import { ScrollToControlModule } from 'corvane/core/forms/scroll-to-control/scroll-to-control.module';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { ContragentFlFormComponent } from '../payee-form/contragent-fl-form.component';
import { ContragentUlFormComponent } from '../payee-form/contragent-ul-form.component';
import { ContragentCheckRatingMobileComponent } from '../rating/contragent-check-rating.component';
import { ContragentEditAccountComponent } from './contragent-edit-account.component';

/** The counterparty's form on the phone. */
@Component({
  selector: 'contragent-edit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContragentCheckRatingMobileComponent,
    ContragentEditAccountComponent,
    ContragentFlFormComponent,
    ContragentUlFormComponent,
    CustomButtonComponent,
    IconButtonComponent,
    KwFormControlsMobileModule,
    LoaderComponent,
    NotificationAlertComponent,
    ScrollToControlModule,
    TranslatePipe,
  ],
  // Own suggestions for each form: another page with such a form may be alive behind this one.
  providers: [ContragentDaDataManagerService],
  templateUrl: './contragent-edit.component.html',
  styleUrl: './contragent-edit.component.scss',
})
export class ContragentEditComponent extends ContragentEditCorporateBaseComponent {
  /**
   * A template sees only members of its class, so the enum is repeated here under its own name.
   */
  protected readonly ContragentTypes = ContragentTypes;
  /**
   * Grows with each refused submit, so two refusals in a row can be told apart even if the form
   * has not changed.
   */
  protected failedSubmits = 0;

  override submit(): void {
    // A second tap while the first submit is under way does nothing, which keeps the counterparty
    // from being sent twice.
    if (!this.Model || this.Model.isUnderWay) return;
    // An individual's form has no Kpp field, so the value is set here. It must come before the
    // check of IsInvalid, which would otherwise judge the form without it.
    if (this.Model.CorrType === ContragentTypes.FL) this.Model.CorrRequisitesForm.setFormValue('Kpp', '0');
    if (this.Model.IsInvalid) {
      this.Model.markAsTouched();
      this.failedSubmits++;
      return;
    }
    // The same counterparties may have been added on another device.
    this._contragents.setContragentListChange();
    super.submit();
  }

  /**
   * Leaves the typed values alone and does not navigate: the parent decides what closing means.
   */
  toCancel(): void {
    this.onCancel.emit();
  }
}
