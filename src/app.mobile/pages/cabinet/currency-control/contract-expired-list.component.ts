import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContractListCorporateMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-list-corporate-mobile.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContractListComponent } from './contract-list.component';

/** The archive of contracts. */
@Component({
  selector: 'contract-expired-list-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractListCorporateMobileComponent, PageComponent],
  template: `
    <app-page title="Архив контрактов"><contract-list [openMode]="false" (toAction)="processingActionContractList($event)" /></app-page>
  `,
})
export class ContractExpiredListComponent extends ContractListComponent {}
