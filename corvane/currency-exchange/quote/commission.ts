import type { DocumentId } from 'corvane/document/core/document-identity';

/** The data from which the bank calculates the commission. */
export interface CommissionRequest {
  requestRateType: '0' | '1';
  dealType: string;
  chargeAccId?: DocumentId;
  debitAccId?: DocumentId;
  docDate: string;
  type: string;
  requestRate?: number;
  creditAmount?: number;
  debitAmount?: number;
  /** The credited account, if it is the company's own. */
  creditAccId?: DocumentId;
  /** Otherwise the account in another bank: with a BIC for rubles, with a SWIFT code for other currencies. */
  creditCurrIsoCode?: string;
  creditAccNumber?: string;
  creditBankBik?: string;
  creditBankSwift?: string;
}

export interface CommissionDto {
  code?: string;
  error?: string;
  commissionAmount?: number | string;
  commissionAmountNatCurr?: number | string;
  chargeAmountSend?: number | string;
}

/** The commission for an exchange, and for a transfer of the money to another bank. */
export class CommissionEchangeModel {
  Code?: string;
  Error?: string;
  CommissionAmount?: number | string;
  CommissionAmountNatCurr?: number | string;
  ChargeAmountSend: number | string;
  ShowCommissionAmount: boolean;
  ShowCommissionAmountNatCurr: boolean;

  constructor(dto?: CommissionDto | null) {
    this.Code = dto?.code;
    this.Error = dto?.error;
    this.CommissionAmount = dto?.commissionAmount;
    this.CommissionAmountNatCurr = dto?.commissionAmountNatCurr;
    this.ChargeAmountSend = dto?.chargeAmountSend || '0';
    this.ShowCommissionAmount = String(this.CommissionAmount) !== '0';
    this.ShowCommissionAmountNatCurr = String(this.CommissionAmountNatCurr) !== '0';
  }
}
