import type { DocumentId } from 'corvane/document/core/document-identity';
import { maskContractNumber } from '../contract-number';
import type { ConfDocModel } from '../declarations/conf-doc.model';
import type { PaymentDealPassModel } from './payment-deal-pass.model';

/** A contract or a credit agreement with a foreign partner, as the bank's currency control keeps it. */
export abstract class ContractModel {
  Id?: DocumentId;
  /** The unique number, digits alone; a contract that isn't on the bank's record has none. */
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
  /** Of the currency operations under the contract. */
  Codes?: string;
  IsOpened = false;
  IsCredit = false;
  PaymentDealPass: PaymentDealPassModel[] = [];
  Documents: ConfDocModel[] = [];
  /** Of the company's certificates, information and claims about the contract. */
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
