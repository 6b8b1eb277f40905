import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ContractContainerService } from './contract-container.service';
import { ContractViewModel } from './contract.view-model';

/** Which of the company's documents about contracts are shown. */
export interface ContractHistoryOptions {
  /** One type of documents, or several. */
  docType: DocumentTypes | DocumentTypes[];
  /** The contract's unique number; without one the documents of all contracts are shown. */
  dpNum?: string;
}

/** The kinds of what the company has told the bank of a contract, and the papers that the bank has itself. */
export type ContractDocumentsTab = 'conf' | 'curr' | 'change' | 'support';

const types: Partial<Record<ContractDocumentsTab, DocumentTypes>> = {
  conf: DocumentTypes.inq_conf_181,
  curr: DocumentTypes.inq_curr_181,
  change: DocumentTypes.dealpass_change_181,
};

/** The documents about the contract of the page, by kind. */
@Directive()
export class ContractDocumentsComponent {
  protected Contract?: ContractViewModel;
  protected Tab: ContractDocumentsTab = 'conf';
  /** Nothing for the papers that the bank has itself. */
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
    this.Tab = tab;
    this.options = docType && { docType, dpNum: this.Contract?.DpNum ?? '' };
  }
}
