import { Directive, Input, OnDestroy } from '@angular/core';

import { ContractOperationsListViewModel } from './contract-operations-list.view-model';
import type { PaymentDealPassModel } from './payment-deal-pass.model';

/** Payments under a contract, with a search. Whoever shows them has read the contract already. */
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
