/*
 * Copies the kinds of accounts on offer from their dtos, field by field and without conversion.
 * The constructor accepts no argument and then leaves the fields undefined; prepareData builds a
 * model for each record of a list.
 */
import { assertArray } from 'corvane/core/utils/array.utils';

export interface ProgAccDto {
  id?: string | number;
  code?: string;
  caption?: string;
  description?: string;
  descriptionRef?: string;
  currCode?: string;
  currIsoCode?: string;
  validDay?: number | string;
  percentValue?: number | string;
}

/** A kind of account that the company can claim. */
export class ProgAccModel {
  Id?: string | number;
  Code?: string;
  Caption?: string;
  Description?: string;
  /** The address of the programme's description. */
  DescriptionRef?: string;
  CurrCode?: string;
  CurrIsoCode?: string;
  /**
   * The term and the rate keep the type they came with, a number or a string, so convert them
   * before calculating or comparing.
   */
  ValidDay?: number | string;
  PercentValue?: number | string;

  constructor(dto: ProgAccDto = {}) {
    this.Id = dto.id;
    this.Code = dto.code;
    this.Caption = dto.caption;
    this.Description = dto.description;
    this.DescriptionRef = dto.descriptionRef;
    this.CurrCode = dto.currCode;
    this.CurrIsoCode = dto.currIsoCode;
    this.ValidDay = dto.validDay;
    this.PercentValue = dto.percentValue;
  }

  static prepareData(data?: ProgAccDto | ProgAccDto[] | null): ProgAccModel[] {
    return assertArray(data).map((dto) => new ProgAccModel(dto));
  }
}
