/*
 * Translates a trade contract's claim between the bank's field names and the common terms of the
 * base class. Reading hands the fields to the base under neutral names; writing asks the base for
 * the terms and lays them over its general fields.
 */
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { DealpassOrderBaseModel, DealpassOrderDto } from './dealpass-order-base.model';

export interface DealpassContrOrderDto extends DealpassOrderDto {
  conCurrenceCode?: string;
  conDate?: string;
  conEndDate?: string;
  /**
   * Despite its name, true means that the contract has no number; isConAmount likewise marks a
   * missing amount.
   */
  isConNumber?: boolean | string;
  conNumber?: string;
  isConAmount?: boolean | string;
  conAmount?: number | string;
}

/** The placeholder for a contract without a number. A credit agreement without a number sends none. */
const withoutNumber = 'БН';

/** The claim to register a foreign trade contract. */
export class DealpassContrOrderModel extends DealpassOrderBaseModel {
  constructor(isOther: boolean) {
    super(false, isOther);
  }

  override fromDto(data: DealpassContrOrderDto): void {
    this._readTerms({
      currCode: data.conCurrenceCode,
      date: data.conDate,
      endDate: data.conEndDate,
      isWithoutNumber: data.isConNumber,
      number: data.conNumber,
      isWithoutAmount: data.isConAmount,
      amount: data.conAmount,
    });
    super.fromDto(data);
  }

  override toDto(): DealpassContrOrderDto {
    // With isWithoutNumber set, conNumber becomes 'БН' even if a number is still stored in the
    // terms.
    const terms = this._describeTerms();
    return removeEmptyValues({
      ...super.toDto(),
      conCurrenceCode: terms.currCode,
      conDate: terms.date,
      conEndDate: terms.endDate,
      isConNumber: terms.isWithoutNumber,
      conNumber: terms.isWithoutNumber ? withoutNumber : terms.number,
      isConAmount: terms.isWithoutAmount,
      conAmount: terms.amount,
    });
  }
}
