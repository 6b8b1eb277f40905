import { assertArray } from 'corvane/core/utils/array.utils';
import { dateOrNone, numberOrNone, ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';
import { DepositDto, isSet } from './product.dto';

export class DepositModel extends ProductBaseModel {
  DepositName = '';
  ProductCode = '';
  InterestRate?: number;
  DepositBeginDate?: Date;
  DepositEndDate?: Date;
  DepositPartialBeginDate?: Date;
  DepositPartialEndDate?: Date;
  /** The rate that is paid now. */
  DepositAccPercentActual?: number;
  /** The amount with which it was opened. */
  OriginalAmount?: number;
  /** It may be topped up. */
  DepositIsMove = false;
  /** A part of it may be taken out. */
  DepositIsRemove = false;
  /** So many days before its end topping up stops. */
  ReplenishmentDaysCount?: number;
  /** The least that one top-up brings, and the most that the deposit may then hold. */
  MinimumAmount?: number;
  MaxAmountAfterReplenishment?: number;
  IsEarlyTermination = false;
  RateEarlyTermination?: number;
  /** So many days after its opening it may be closed early. */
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
