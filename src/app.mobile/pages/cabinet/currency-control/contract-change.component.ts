import { ChangeDetectionStrategy, Component } from '@angular/core';

import {
  ContractChangeConfig,
  ContractChangeFormManagerService,
} from 'corvane/currency-control/change/contract-change-form-manager.service';
import { ContractChangeFormViewModel } from 'corvane/currency-control/change/contract-change-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractChangeFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-change-form.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { CurrencyClaimPage } from './currency-claim-page';

/** Changes a contract on the bank's record, or takes it off. A stored claim knows itself which of them it does. */
@Component({
  selector: 'contract-change',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractChangeFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractChangeFormComponent, DocumentFormFrameComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="(Model?.IsRemove ?? isRemove) ? 'Снятие с учёта' : 'Изменение контракта'" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <contract-change-form [model]="Model" />
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class ContractChangeComponent extends CurrencyClaimPage<ContractChangeFormViewModel> {
  protected override readonly notices = { saved: 'Заявление сохранено.', sent: 'Заявление отправлено в банк.' };

  protected get isRemove(): boolean {
    return !!this._route.snapshot.data['isRemove'];
  }

  protected override getConfig(): ContractChangeConfig {
    return { contractId: this._route.snapshot.params['contractId'], isRemove: this.isRemove };
  }

  protected makeForm(): ContractChangeFormViewModel {
    return new ContractChangeFormViewModel();
  }
}
