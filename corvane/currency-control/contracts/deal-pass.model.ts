/*
 * Converts the bank's raw contract records into models with parsed dates, amounts and flags.
 * prepareData() makes one model for each record, and the constructor has PaymentDealPassModel
 * convert the nested payments.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { ContractModel } from './contract.model';
import { PaymentDealPassDto, PaymentDealPassModel } from './payment-deal-pass.model';

export interface DealPassDto {
  id: DocumentId;
  dpNum?: string;
  corrName?: string;
  corrCountryCode?: string;
  contrNum?: string;
  contrDate?: string;
  openDate?: string;
  closeDate?: string;
  /** The date on which the bank deregistered the contract. */
  contrEndDate?: string;
  contrAmount?: string | number;
  /** A letter code. */
  currCode?: string;
  operCodes?: string;
  isOpened?: boolean | string;
  isCredit?: boolean | string;
  paymentDealPass?: PaymentDealPassDto | PaymentDealPassDto[];
}

/** A contract in the bank's list. */
export class DealPassModel extends ContractModel {
  constructor(dto?: DealPassDto) {
    super();
    // Without a record the defaults of ContractModel stay: empty texts, an amount of 0 and empty
    // lists.
    if (!dto) return;
    this.Id = dto.id;
    this.DpNum = dto.dpNum ?? '';
    this.CorrName = dto.corrName ?? '';
    this.CorrCountryCode = dto.corrCountryCode;
    this.ContrNum = dto.contrNum ?? '';
    // Turns null into undefined, the only empty value that the field's type admits.
    this.ContrDate = parseDate(dto.contrDate) ?? undefined;
    // The opening and closing dates are kept only as text for display, unlike ContrDate and
    // ContrEndDate, which the list sorts as Date objects.
    this.OpenDateString = formatDateTostring(dto.openDate);
    this.CloseDateString = formatDateTostring(dto.closeDate);
    this.ContrEndDate = parseDate(dto.contrEndDate) ?? undefined;
    this.ContractAmount = parseNumber(dto.contrAmount);
    this.Currency = dto.currCode;
    this.Codes = dto.operCodes;
    this.IsOpened = isSet(dto.isOpened);
    this.IsCredit = isSet(dto.isCredit);
    this.PaymentDealPass = PaymentDealPassModel.prepareData(dto.paymentDealPass);
    // A payment's record has only the currency of the payment itself, so the contract's is copied
    // here, once both Currency and the payments have been set.
    for (const payment of this.PaymentDealPass) payment.CurrencyContract = this.Currency;
  }

  static prepareData(data?: DealPassDto | DealPassDto[] | null): DealPassModel[] {
    return assertArray<DealPassDto>(data).map((dto) => new DealPassModel(dto));
  }
}
