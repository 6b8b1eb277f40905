import { assertArray } from 'corvane/core/utils/array.utils';
import { CreditModel } from './credit.model';
import { ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';
import { AmountDto, CreditLineDto } from './product.dto';

/** A credit line with its tranches. Its amounts are texts from the server. */
export class CreditLineModel extends ProductBaseModel {
  /** Another id of the line on the server. */
  creditId?: string;
  CreditDocNumber?: string;
  /** The rate as a text for display. */
  Percent?: string;
  UnusedLimit?: AmountDto;
  CreditSum?: AmountDto;
  DebtSum?: AmountDto;
  OutstandingCredit?: string;
  OutstandingPercent?: string;
  Fine?: string;
  Credits: CreditModel[] = [];

  constructor(dto?: CreditLineDto | null) {
    super(dto);
    this.GroupName = 'creditline';
    this.ProductType = ProductTypes.CreditLine;
    if (!dto) return;
    this.creditId = dto.creditId;
    this.CreditDocNumber = dto.creditDocNumber;
    this.Percent = dto.percent;
    this.UnusedLimit = dto.unusedLimit;
    this.CreditSum = dto.creditSum;
    this.DebtSum = dto.debtSum;
    this.OutstandingCredit = dto.outstandingCredit;
    this.OutstandingPercent = dto.outstandingPercent;
    this.Fine = dto.fine;
    this.Credits = CreditModel.prepareData(dto.credits);
  }

  static prepareData(list?: CreditLineDto | CreditLineDto[] | null): CreditLineModel[] {
    return assertArray(list).map((dto) => new CreditLineModel(dto));
  }
}
