import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContractInqConfFormViewModel } from 'corvane/currency-control/certificate/contract-inq-conf-form.view-model';
import { ContractInqConfFormManagerService } from 'corvane/currency-control/certificate/contract-inq-conf-form-manager.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractInqConfFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-inq-conf-form.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { CurrencyClaimPage } from './currency-claim-page';

/** The certificate of supporting documents: for a contract, from a declaration, or as a correction of an earlier one. */
@Component({
  selector: 'contract-conf',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractInqConfFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractInqConfFormComponent, DocumentFormFrameComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Справка о подтверждающих документах" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <contract-inq-conf-form [model]="Model" />
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class ContractConfComponent extends CurrencyClaimPage<ContractInqConfFormViewModel> {
  protected override readonly paidServices = ['UrgentRegistration'];
  protected override readonly notices = {
    saved: 'Справка о подтверждающих документах сохранена.',
    sent: 'Справка о подтверждающих документах отправлена в банк.',
  };

  protected makeForm(): ContractInqConfFormViewModel {
    const { contractId, correction, declarationId } = this._route.snapshot.queryParams;
    return new ContractInqConfFormViewModel(contractId, declarationId, !!correction);
  }
}
