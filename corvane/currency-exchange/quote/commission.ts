import type { DocumentId } from 'corvane/document/core/document-identity';

/** What the bank has to know to price an exchange. */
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
  /** The company's own account that receives. */
  creditAccId?: DocumentId;
  /** Or one in another bank, in rubles by its BIC, else by its SWIFT code. */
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

/** What the bank takes for an exchange, and for sending the proceeds elsewhere. */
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
