import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, forkJoin, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { describeOutcome } from 'corvane/document/form/document-outcome';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import {
  DepositsGeneralAgreementFormViewModel,
  RiskDeclarationOfRequest,
} from 'corvane/products/deposits/agreement/general-agreement-forms';
import { DepositFormManagerService } from 'corvane/products/deposits/deposit-form-manager.service';
import { DepositService, GeneralAgreementDto } from 'corvane/products/deposits/deposit.service';
import { GeneralAgreementDescriptionModel } from 'corvane/products/deposits/models/general-agreement-description.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/** The bank's number for a request of a company's own. */
const ownRequest = '1';

/** The general agreement about deposits: what it is, which the company has, and the way to one. */
@Component({
  selector: 'deposit-agreement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomCheckboxComponent,
    KeyValueComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './deposit-agreement.page.html',
  styles: `
    .text {
      margin: var(--space-2) 0 var(--space-4);
      white-space: pre-line;
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class DepositAgreementPage implements OnDestroy {
  description?: GeneralAgreementDescriptionModel;
  agreements: GeneralAgreementDto[] = [];
  failed = false;
  sending = false;
  /** The user knows the risks. */
  isAware = false;

  protected readonly formatDate = formatDateTostring;
  private _reading?: Subscription;
  /** A second try goes on with what the first one has saved. */
  private _request?: DepositsGeneralAgreementFormViewModel;
  private _declaration?: RiskDeclarationOfRequest;

  constructor(
    private readonly _deposits: DepositService,
    private readonly _formManager: DepositFormManagerService,
    private readonly _ending: DocumentEndingService,
    private readonly _modals: IModalService,
  ) {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => this._forget());
  }

  ionViewWillEnter(): void {
    if (!this.description) this.read();
  }

  ngOnDestroy(): void {
    this._forget();
  }

  read(): void {
    this.failed = false;
    this._reading?.unsubscribe();
    this._reading = forkJoin([this._deposits.getGeneralAgreementDescription(), this._deposits.getGeneralAgreements()]).subscribe({
      next: ([description, agreements]) => {
        this.description = description;
        this.agreements = agreements;
      },
      error: () => (this.failed = true),
    });
  }

  /** One signature for the request and for the declaration that belongs to it. */
  order(): void {
    if (this.sending) return;
    const request = (this._request ??= createRequest());
    const declaration = (this._declaration ??= new RiskDeclarationOfRequest(request));
    this.sending = true;
    this._formManager
      .applyActionToAll([request, declaration], DocumentActions.save_and_sign, true)
      .pipe(finalize(() => (this.sending = false)))
      .subscribe({ next: () => this._finish(request), error: (failure) => this._modals.showError(failure) });
  }

  /** Another company has agreements of its own, and knows of no risks yet. */
  private _forget(): void {
    this._reading?.unsubscribe();
    this._reading = this.description = this._request = this._declaration = undefined;
    this.agreements = [];
    this.isAware = false;
  }

  private _finish(request: DepositsGeneralAgreementFormViewModel): void {
    const { outcome } = this._formManager;
    if (outcome === 'cancelled') return;
    this._request = this._declaration = undefined;
    this._deposits.forgetGeneralAgreements();
    if (this._reading) this._ending.show(request.toIdentity(), outcome).subscribe(() => this.read());
    else NotificationsService.showMessage(describeOutcome(outcome, true));
  }
}

function createRequest(): DepositsGeneralAgreementFormViewModel {
  const request = new DepositsGeneralAgreementFormViewModel();
  request.initialize({ appType: ownRequest });
  return request;
}
