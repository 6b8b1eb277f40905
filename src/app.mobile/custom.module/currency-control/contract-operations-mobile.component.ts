import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContractOperationsComponent } from 'corvane/currency-control/contracts/contract-operations.component';
import { ContractOperationsListCorporateMobileComponent } from './contract-operations-list-corporate-mobile.component';

/** The payments under the contract whose page is open. */
@Component({
  selector: 'contract-operations',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractOperationsListCorporateMobileComponent],
  template: `
    @if (Contract) {
      <contract-operations-list [payments]="Contract.PaymentDealPass" />
    }
  `,
})
export class ContractOperationsMobileComponent extends ContractOperationsComponent {}
