import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { dateOrNone, numberOrNone, ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';
import { DepositDto } from './product.dto';

export class DepositModel extends ProductBaseModel {
  DepositName = '';
  ProductCode = '';
  InterestRate?: number;
  DepositBeginDate?: Date;
  DepositEndDate?: Date;
  DepositPartialBeginDate?: Date;
  DepositPartialEndDate?: Date;
  /** The present interest rate. */
  DepositAccPercentActual?: number;
  /** The initial amount. */
  OriginalAmount?: number;
  /** The deposit can be topped up. */
  DepositIsMove = false;
  /** A part of the deposit can be withdrawn. */
  DepositIsRemove = false;
  /** The deposit can't be topped up in its last days; this is their number. */
  ReplenishmentDaysCount?: number;
  /** The minimum of a top-up, and the maximum balance after it. */
  MinimumAmount?: number;
  MaxAmountAfterReplenishment?: number;
  IsEarlyTermination = false;
  RateEarlyTermination?: number;
  /** The number of days after the opening from which the deposit can be closed early. */
  TerminationDaysCount?: number;
  AmountDepositOnEnd?: number;
  InterestAmountFact?: number;
  IsProlongAuto = false;

  constructor(dto?: DepositDto | null) {
    super(dto);
    this.GroupName = 'deposit';
    this.ProductType = ProductTypes.Deposit;
    if (dto) this._readDeposit(dto);
  }

  static prepareData(list?: DepositDto | DepositDto[] | null): DepositModel[] {
    return assertArray(list).map((dto) => new DepositModel(dto));
  }

  private _readDeposit(dto: DepositDto): void {
    this.DepositName = dto.depositName ?? '';
    this.ProductCode = dto.productCode ?? '';
    this.InterestRate = numberOrNone(dto.interestRate);
    this.DepositBeginDate = dateOrNone(dto.depositBeginDate);
    this.DepositEndDate = dateOrNone(dto.depositEndDate);
    this.DepositPartialBeginDate = dateOrNone(dto.depositPartialBeginDate);
    this.DepositPartialEndDate = dateOrNone(dto.depositPartialEndDate);
    this.DepositAccPercentActual = numberOrNone(dto.depositAccPercentActual);
    this.OriginalAmount = numberOrNone(dto.originalAmount);
    this.DepositIsMove = isSet(dto.depositIsMove);
    this.DepositIsRemove = isSet(dto.depositIsRemove);
    this.ReplenishmentDaysCount = numberOrNone(dto.replenishmentDaysCount);
    this.MinimumAmount = numberOrNone(dto.minimumAmount);
    this.MaxAmountAfterReplenishment = numberOrNone(dto.maxAmountAfterReplenishment);
    this.IsEarlyTermination = isSet(dto.isEarlyTermination);
    this.RateEarlyTermination = numberOrNone(dto.rateEarlyTermination);
    this.TerminationDaysCount = numberOrNone(dto.terminationDaysCount);
    this.AmountDepositOnEnd = numberOrNone(dto.amountDepositOnEnd);
    this.InterestAmountFact = numberOrNone(dto.interestAmountFact);
    this.IsProlongAuto = isSet(dto.isProlongAuto);
  }
}
