import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ContractContainerService } from './contract-container.service';
import { ContractViewModel } from './contract.view-model';

/** The contract of the page, for whoever shows what has been paid under it. */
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
