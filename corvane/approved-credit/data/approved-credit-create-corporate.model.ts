import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { ApprovedCreditDto, isLegalEntity } from './approved-credit.dto';

/** An offer of a credit that the bank has approved in advance. */
export class ApprovedCreditCreateCorporateModel {
  Id: string;
  isUL: boolean;
  MaxAmount: number;
  MaxMonths: number;
  ProductCodeDbo?: string;
  /** The claim has been filled in and signed, at least by some, and can't be changed any more. */
  IsSigned: boolean;

  constructor(record: ApprovedCreditDto) {
    const { maxAmount, maxMonths, productCodeDbo } = record.orderInfo ?? {};
    this.Id = String(record.id);
    this.IsSigned = record.actions !== undefined && !record.actions.includes(DocumentActions.update);
    this.isUL = isLegalEntity(record);
    this.MaxAmount = parseNumber(maxAmount);
    this.MaxMonths = parseNumber(maxMonths);
    this.ProductCodeDbo = productCodeDbo;
  }

  static prepareData(records: ApprovedCreditDto[]): ApprovedCreditCreateCorporateModel[] {
    return records.map((record) => new ApprovedCreditCreateCorporateModel(record));
  }
}
