import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ContractContainerService } from './contract-container.service';
import { ContractViewModel } from './contract.view-model';

/** Base for a component that shows the payments under the contract of the current page. */
@Directive()
export class ContractOperationsComponent {
  protected Contract?: ContractViewModel;

  constructor(container: ContractContainerService) {
    container
      .getContract()
      .pipe(takeUntilDestroyed())
      .subscribe((contract) => (this.Contract = new ContractViewModel(contract)));
  }
}
