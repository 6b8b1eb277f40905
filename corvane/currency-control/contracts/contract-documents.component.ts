import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ContractContainerService } from './contract-container.service';
import { ContractViewModel } from './contract.view-model';

/** The filter of the company's documents about contracts. */
export interface ContractHistoryOptions {
  /** One type of documents, or several. */
  docType: DocumentTypes | DocumentTypes[];
  /** The contract's unique number; without one the documents of all contracts are shown. */
  dpNum?: string;
}

/** The kinds of documents about a contract; `support` are the bank's own supporting documents. */
export type ContractDocumentsTab = 'conf' | 'curr' | 'change' | 'support';

const types: Partial<Record<ContractDocumentsTab, DocumentTypes>> = {
  conf: DocumentTypes.inq_conf_181,
  curr: DocumentTypes.inq_curr_181,
  change: DocumentTypes.dealpass_change_181,
};

/** The documents about the contract of the current page, by kind. */
@Directive()
export class ContractDocumentsComponent {
  protected Contract?: ContractViewModel;
  protected Tab: ContractDocumentsTab = 'conf';
  /** Undefined for the bank's own supporting documents. */
  protected options?: ContractHistoryOptions;

  constructor(container: ContractContainerService) {
    container
      .getContract()
      .pipe(takeUntilDestroyed())
      .subscribe((contract) => {
        this.Contract = new ContractViewModel(contract);
        this.changeTab(this.Tab);
      });
  }

  changeTab(tab: ContractDocumentsTab): void {
    const docType = types[tab];
    const dpNum = this.Contract?.DpNum ?? '';
    this.Tab = tab;
    // The list stays on the screen while its question is the same object.
    if (this.options?.docType === docType && this.options?.dpNum === dpNum) return;
    this.options = docType && { docType, dpNum };
  }
}
