import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { BeneficiaryFormManagerService } from 'corvane/beneficiary/beneficiary-form-manager.service';
import { BeneficiaryFormViewModel } from 'corvane/beneficiary/beneficiary-form.view-model';
import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentAutosave } from 'corvane/contragent/edit-form/contragent-autosave';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ScrollToControlModule } from 'corvane/core/forms/scroll-to-control/scroll-to-control.module';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FormPageBase } from '../form-page-base';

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
export class BeneficiaryCreateComponent extends FormPageBase implements OnDestroy {
  model?: BeneficiaryFormViewModel;
  loading = false;

  protected readonly form = new Reading(() => this._manager.initialize(), { isFixed: true, show: (model) => (this.model = model) });
  protected failedSubmits = 0;
  protected readonly showsNotice = BeneficiaryModuleOptions.Instance.BeneficiaryOptions.UseTransferNotice;

  constructor(
    back: GoBackService,
    routing: RoutingState,
    autosave: ContragentAutosave,
    private readonly _manager: BeneficiaryFormManagerService,
    private readonly _modals: IModalService,
  ) {
    super(back, routing, autosave);
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    if (!this.model) this.form.readAnew();
  }

  ngOnDestroy(): void {
    this.model?.unsubscribeAll();
  }

  protected override close(): void {
    super.close();
    this.model?.unsubscribeAll();
    this.model = undefined;
  }

  protected submit(): void {
    const { model } = this;
    if (!model || this.loading) return;
    if (model.IsInvalid) {
      model.markAsTouched();
      this.failedSubmits++;
      return;
    }
    this.loading = true;
    this._manager
      .save(model)
      .pipe(finalize(() => (this.loading = false)))
      .subscribe({
        next: () => {
          NotificationsService.showMessage('Бенефициар добавлен');
          if (this.isInFront) this.giveUp();
          else this.end();
        },
        error: (error) => this._modals.showError(error),
      });
  }
}
