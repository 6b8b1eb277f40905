/*
 * Converts the bank's records of payments under a contract into models for display and search. The
 * payment type decides the sign of both amounts, the plus mark and the title, while the document's
 * date is kept both as a Date for sorting and as text. The contract that owns the payments fills
 * in CurrencyContract after prepareData() has made them.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';

export interface PaymentDealPassDto {
  id?: DocumentId;
  paymentType?: string;
  operationType?: string;
  contractRate?: string;
  docDate?: string;
  docNumber?: string;
  estimateDate?: string;
  paymentAmount?: string | number;
  contractAmount?: string | number;
  payCurrCode?: string;
}

const titles: Partial<Record<string, string>> = {
  '1': 'Зачисление',
  '2': 'Списание',
  '9': 'Списание со счёта третьего лица',
  '0': 'Аккредитив',
  '7': 'Зачисление на счёт финансового агента',
  '8': 'Зачисление на счёт третьего лица',
};

/**
 * The element type includes undefined so that a record without paymentType can be looked up; it
 * isn't found and counts as a credit.
 */
const debits: (string | undefined)[] = ['2', '9'];

/** A payment under a contract. Amounts paid by the company are negative. */
export class PaymentDealPassModel {
  Visible = true;
  Id?: DocumentId;
  PaymentType?: string;
  OperationType?: string;
  ContractRate?: string;
  DocDate?: Date;
  DocDateString = '';
  OperationDate = '';
  DocNumber?: string;
  EstimateDate?: string;
  PaymentAmount: number;
  /** In the contract's currency. */
  ContractAmount: number;
  ShowPlus: boolean;
  TypeTitle: string;
  CurrencyPayment?: string;
  /** Set from the contract. */
  CurrencyContract?: string;

  constructor(dto: PaymentDealPassDto) {
    // For type '2' with amounts of 150 and 100 the sign is -1, which gives -150 and -100 and no
    // plus. Type '1' keeps both positive and shows the plus.
    const sign = debits.includes(dto.paymentType) ? -1 : 1;
    this.Id = dto.id;
    this.PaymentType = dto.paymentType;
    this.OperationType = dto.operationType;
    this.ContractRate = dto.contractRate;
    this.DocDate = parseDate(dto.docDate) ?? undefined;
    // Formats the parsed date, not the raw text, and gives both fields the same string.
    this.DocDateString = this.OperationDate = formatDateTostring(this.DocDate);
    this.DocNumber = dto.docNumber;
    this.EstimateDate = dto.estimateDate;
    this.PaymentAmount = sign * parseNumber(dto.paymentAmount);
    this.ContractAmount = sign * parseNumber(dto.contractAmount);
    // A letter of credit isn't a receipt of money yet.
    this.ShowPlus = sign > 0 && dto.paymentType !== '0';
    // An unknown or missing type gives an empty title, so the search always has a string to read.
    this.TypeTitle = titles[dto.paymentType ?? ''] ?? '';
    this.CurrencyPayment = dto.payCurrCode;
  }

  static prepareData(data?: PaymentDealPassDto | PaymentDealPassDto[] | null): PaymentDealPassModel[] {
    return assertArray<PaymentDealPassDto>(data).map((dto) => new PaymentDealPassModel(dto));
  }
}
