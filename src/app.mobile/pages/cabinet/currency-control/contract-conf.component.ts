import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractInqConfFormViewModel } from 'corvane/currency-control/certificate/contract-inq-conf-form.view-model';
import { ContractInqConfFormManagerService } from 'corvane/currency-control/certificate/contract-inq-conf-form-manager.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractInqConfFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-inq-conf-form.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { pageAddresses } from '../page-addresses';
import { CurrencyClaimPage } from './currency-claim-page';

/** The certificate of supporting documents: for a contract, from a declaration, or as a correction of an earlier one. */
@Component({
  selector: 'contract-conf',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractInqConfFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContractInqConfFormComponent,
    CustomButtonComponent,
    DocumentFormFrameComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Справка о подтверждающих документах" />
      @if (Model?.LacksContracts) {
        <page-content>
          <kw-load-state
            empty
            emptyIcon="contragents"
            emptyText="Справку подают по контракту, который стоит на учёте в банке. У вас таких контрактов пока нет"
          >
            <app-custom-button whenEmpty (click)="register()">{{ 'Поставить контракт на учёт' | translate }}</app-custom-button>
          </kw-load-state>
        </page-content>
      } @else {
        <document-form-frame [page]="this">
          @if (Model) {
            <contract-inq-conf-form [model]="Model" />
          }
        </document-form-frame>
      }
    </kw-content>
  `,
})
export class ContractConfComponent extends CurrencyClaimPage<ContractInqConfFormViewModel> {
  /**
   * Must match the name of the form's value. The base page listens to it, asks about the fee when
   * it becomes true, and sets it back to false if the user declines.
   */
  protected override readonly paidServices = ['UrgentRegistration'];
  protected override readonly notices = {
    saved: 'Справка о подтверждающих документах сохранена.',
    sent: 'Справка о подтверждающих документах отправлена в банк.',
  };

  /**
   * Leaves through `_ending.goOn`, as the base page does when it opens an existing claim.
   */
  protected register(): void {
    this._ending.goOn(this._page, [pageAddresses.currencyControl, 'register-contract']);
  }

  /**
   * Query parameters are text, so the presence of `correction` decides, not its wording:
   * `correction=1` gives true, and a missing parameter gives false.
   */
  protected createForm(): ContractInqConfFormViewModel {
    const { contractId, correction, declarationId } = this._route.snapshot.queryParams;
    return new ContractInqConfFormViewModel(contractId, declarationId, !!correction);
  }
}
