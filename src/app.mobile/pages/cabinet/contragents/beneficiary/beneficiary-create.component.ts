/*
 * Lets the user enter a new foreign payee and saves it. On entry the page either resumes a form
 * that was kept or has the form manager prepare a new one, which is opened as the page's model.
 * Submitting checks that model, hands it to the manager for saving and sends the user back
 * afterwards.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { BeneficiaryFormManagerService } from 'corvane/beneficiary/beneficiary-form-manager.service';
import { BeneficiaryFormViewModel } from 'corvane/beneficiary/beneficiary-form.view-model';
import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ScrollToControlModule } from 'corvane/core/forms/scroll-to-control/scroll-to-control.module';
import { Reading } from 'corvane/core/http-requests/reading';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** A new payee abroad. */
@Component({
  selector: 'beneficiary-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    KwFormControlsMobileModule,
    NotificationAlertComponent,
    PageComponent,
    ScrollToControlModule,
    TranslatePipe,
  ],
  templateUrl: './beneficiary-create.component.html',
  styles: `
    app-custom-button {
      margin-top: var(--space-6);
    }

    kw-notification-alert {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class BeneficiaryCreateComponent extends KeptFormPage<BeneficiaryFormViewModel> {
  /**
   * The manager is looked up when a reading starts, not while this field is being set, so the
   * order in which the fields are initialized doesn't matter.
   */
  protected readonly form = new Reading(() => this._manager.initialize(), { isFixed: true, show: (model) => this.open(() => model) });
  protected failedSubmits = 0;
  protected readonly showsNotice = BeneficiaryModuleOptions.Instance.BeneficiaryOptions.UseTransferNotice;

  constructor(
    private readonly _routing: RoutingState,
    private readonly _manager: BeneficiaryFormManagerService,
  ) {
    super();
  }

  override begin(): void {
    // A new form is prepared only if there is none to resume; otherwise the reading would replace
    // what the user has entered.
    if (!this.resume()) this.form.readAnew();
  }

  protected submit(): void {
    const { Model: model } = this;
    // Ignores a tap while there is no form yet or while the model is under way, so a double tap
    // doesn't save the payee twice.
    if (!model || model.isUnderWay) return;
    if (model.IsInvalid) {
      model.markAsTouched();
      // Grows with each refused attempt, so a second failure in a row is a change of value too,
      // which a flag that stays true wouldn't be.
      this.failedSubmits++;
      return;
    }
    this.saveRecord(model, this._manager.save(model), 'Бенефициар добавлен', () => this._routing.toBack());
  }
}
