/*
 * Turns the bank's records of approved credits into offers with a text id, numeric limits and a
 * flag for legal entities. `prepareData` makes one offer for each record and keeps their order.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { ApprovedCreditDto, isLegalEntity } from './approved-credit.dto';

/** An offer of a credit that the bank has approved in advance. */
export class ApprovedCreditCreateCorporateModel {
  Id: string;
  isUL: boolean;
  MaxAmount: number;
  MaxMonths: number;
  ProductCodeDbo?: string;

  constructor(record: ApprovedCreditDto) {
    // A record may lack `orderInfo`; the empty object keeps the destructuring from throwing.
    const { maxAmount, maxMonths, productCodeDbo } = record.orderInfo ?? {};
    this.Id = String(record.id);
    this.isUL = isLegalEntity(record);
    this.MaxAmount = parseNumber(maxAmount);
    this.MaxMonths = parseNumber(maxMonths);
    this.ProductCodeDbo = productCodeDbo;
  }

  static prepareData(records: ApprovedCreditDto[]): ApprovedCreditCreateCorporateModel[] {
    return records.map((record) => new ApprovedCreditCreateCorporateModel(record));
  }
}
