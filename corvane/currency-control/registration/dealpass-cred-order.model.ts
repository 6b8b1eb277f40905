/*
 * Translates the terms of a credit agreement between their `contr…` names in the dto and the
 * neutral names of `ContractTermsDto`. Parsing, formatting and the fields shared with other claims
 * stay in the base class, which this class calls in both directions.
 */
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { DealpassOrderBaseModel, DealpassOrderDto } from './dealpass-order-base.model';

export interface DealpassCredOrderDto extends DealpassOrderDto {
  contrCurrCode?: string;
  contrDate?: string;
  contrEndDate?: string;
  isContrNumber?: boolean | string;
  contrNumber?: string;
  isContrAmount?: boolean | string;
  contrAmount?: number | string;
}

/** The claim to register a credit agreement with a foreign partner. */
export class DealpassCredOrderModel extends DealpassOrderBaseModel {
  constructor(isOther: boolean) {
    super(true, isOther);
  }

  override fromDto(data: DealpassCredOrderDto): void {
    this._readTerms({
      currCode: data.contrCurrCode,
      date: data.contrDate,
      endDate: data.contrEndDate,
      isWithoutNumber: data.isContrNumber,
      number: data.contrNumber,
      isWithoutAmount: data.isContrAmount,
      amount: data.contrAmount,
    });
    super.fromDto(data);
  }

  override toDto(): DealpassCredOrderDto {
    // A flag and its value never come together: when `IsContractNumber` is true, `isContrNumber`
    // is true and `contrNumber` is undefined.
    const terms = this._describeTerms();
    return removeEmptyValues({
      ...super.toDto(),
      contrCurrCode: terms.currCode,
      contrDate: terms.date,
      contrEndDate: terms.endDate,
      isContrNumber: terms.isWithoutNumber,
      contrNumber: terms.number,
      isContrAmount: terms.isWithoutAmount,
      contrAmount: terms.amount,
    });
  }
}
