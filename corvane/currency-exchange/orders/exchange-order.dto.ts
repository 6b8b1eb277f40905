import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { BudgetDetailsDto } from './budget-details.model';

/** An order to buy, sell or convert currency. `accId` and `amount` belong to the debited side. */
export interface ExchangeOrderDto extends DocumentTransferDto {
  docDate?: string;
  dealType?: string;
  amountDebit?: number | string;
  debitAccCurrIso?: string;
  amountCredit?: number | string;
  creditAccCurrIso?: string;
  /** The side whose amount the author has entered; the other amount follows from the rate. */
  fixedSide?: 'debit' | 'credit';

  /** "0" when the money stays in this bank. */
  creditType?: string;
  creditAccId?: DocumentId;
  corrBankBik?: string;
  corrBankSwift?: string;
  corrFullname?: string;
  corrCountryCode?: string;
  corrPlace?: string;
  corrStreet?: string;
  corrHouse?: string;
  intermediaryAccNumber?: string;
  intermediaryBankSwift?: string;

  operCode?: string;
  uniqueContractNumber?: string;
  groundNumber?: string;
  groundDate?: string;
  urgenttype?: string;
  chargesAccId?: DocumentId;
  commissionType?: string;

  requestRate?: number | string;
  primeRateId?: string;
  primeSendTime?: string;
  primeActiveTime?: number | string;
  orderValidity?: string;
  cbType?: string;
  rateDate?: string;
  settlementDate?: string;
  policyNumber?: string;
  policyBuyer?: string;

  notifyReceiverEnabled?: boolean | string;
  notifyReceiverPhone?: string;
  notifyReceiverEmail?: string;
  budgetDoc?: BudgetDetailsDto;
}
