import { Directive, Input, OnDestroy } from '@angular/core';

import { ContractOperationsListViewModel } from './contract-operations-list.view-model';
import type { PaymentDealPassModel } from './payment-deal-pass.model';

/** The payments under a contract, with a search. The surrounding page has read them already. */
@Directive()
export class ContractOperationsListCorporateComponent implements OnDestroy {
  readonly Model = new ContractOperationsListViewModel();

  @Input({ required: true }) set payments(payments: PaymentDealPassModel[]) {
    this.Model.initialize(payments);
  }

  ngOnDestroy(): void {
    this.Model.unsubscribeFromChanges();
  }
}
