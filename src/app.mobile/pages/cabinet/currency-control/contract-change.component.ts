/*
 * Serves two operations on a registered contract with one page and one form. The route's data says
 * which operation a new claim is for, and getConfig passes that on together with the contract's
 * id. The title follows the model once there is one and the route until then. Code that injects
 * the general form manager below this component gets the one for contract changes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import {
  ContractChangeConfig,
  ContractChangeFormManagerService,
} from 'corvane/currency-control/change/contract-change-form-manager.service';
import { ContractChangeFormViewModel } from 'corvane/currency-control/change/contract-change-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { ContractChangeFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-change-form.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { CurrencyClaimPage } from './currency-claim-page';

/** Changes a contract on the bank's register, or removes it. A stored claim already contains which of the two it does. */
@Component({
  selector: 'contract-change',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractChangeFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractChangeFormComponent, FormPageComponent],
  template: `
    <app-form-page [title]="(Model?.IsRemove ?? isRemove) ? 'Снятие с учёта' : 'Изменение контракта'" [page]="this">
      @if (Model) {
        <contract-change-form [model]="Model" />
      }
    </app-form-page>
  `,
})
export class ContractChangeComponent extends CurrencyClaimPage<ContractChangeFormViewModel> {
  protected override readonly notices = { saved: 'Заявление сохранено.', sent: 'Заявление отправлено в банк.' };

  /**
   * A route without this entry means a change, not a removal.
   */
  protected get isRemove(): boolean {
    return !!this._route.snapshot.data['isRemove'];
  }

  protected override getConfig(): ContractChangeConfig {
    // The inherited settings are spread first, so the two values from the route win over entries
    // of the same name.
    return { ...super.getConfig(), contractId: this._route.snapshot.params['contractId'], isRemove: this.isRemove };
  }

  /**
   * Starts without arguments, as the contract and the operation travel in the config.
   */
  protected createForm(): ContractChangeFormViewModel {
    return new ContractChangeFormViewModel();
  }
}
