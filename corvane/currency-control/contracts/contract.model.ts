import type { DocumentId } from 'corvane/document/core/document-identity';
import { maskContractNumber } from '../contract-number';
import type { ConfDocModel } from '../declarations/conf-doc.model';
import type { PaymentDealPassModel } from './payment-deal-pass.model';

/** A contract or a credit agreement with a foreign partner, as registered with the bank's currency control. */
export abstract class ContractModel {
  Id?: DocumentId;
  /** The unique number, only digits; empty for a contract that isn't registered. */
  DpNum = '';
  CorrName = '';
  CorrCountry = '';
  CorrCountryCode?: string;
  ContrNum = '';
  ContrDate?: Date;
  OpenDateString = '';
  CloseDateString = '';
  ContrEndDate?: Date;
  /** 0 for a contract without an amount. */
  ContractAmount = 0;
  Currency?: string;
  /** The codes of the currency operations under the contract. */
  Codes?: string;
  IsOpened = false;
  IsCredit = false;
  PaymentDealPass: PaymentDealPassModel[] = [];
  Documents: ConfDocModel[] = [];
  /** The ids of the company's certificates, information and claims about the contract. */
  AllDocuments: DocumentId[] = [];

  get DpNumWithMask(): string {
    return maskContractNumber(this.DpNum);
  }

  setDocuments(documents: ConfDocModel[]): void {
    this.Documents = documents;
  }

  setAllDocuments(ids: DocumentId[]): void {
    this.AllDocuments = ids;
  }
}
