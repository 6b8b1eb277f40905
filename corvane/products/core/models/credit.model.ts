import { Subject } from 'rxjs';

import { Money } from 'corvane/core/models/money';
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';
import type { CreditPaymentCorporateViewModel } from 'corvane/products/credits/view-models/credit-payment-corporate.view-model';
import { CreditProductCodesCorporate } from './credit-product-codes-corporate';
import { dateOrNone, numberOrNone, ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';
import { CreditDto, CreditInformationDto } from './product.dto';

/** The contract of a credit, with its amounts and status. */
export class CreditInformationModel {
  ContractNum: string;
  /** The amount of the credit. For an overdraft it is the limit. */
  Amount?: number;
  OriginalAmount?: number;
  CreditCurrentDebtOnLoan?: number;
  /** The amount that can still be used of an overdraft. */
  CreditCurrentLimit?: number;
  OverduePrincipal?: number;
  /** The overdue interest. */
  OutstandingPercent?: number;
  Fine?: number;
  CreditStatus?: CreditStatus;
  creditStatusLocale?: string;
  /** The annual rate. */
  CreditPercent?: number;
  EndDate?: Date;
  OpenDateRaw?: Date;
  EndDateRaw?: Date;
  /** The number of the account from which the credit is repaid. */
  RepaymentAccount?: string;

  constructor(dto: CreditInformationDto) {
    this.ContractNum = dto.contractNum ?? '';
    this.Amount = numberOrNone(dto.amount);
    this.OriginalAmount = numberOrNone(dto.originalAmount);
    this.CreditCurrentDebtOnLoan = numberOrNone(dto.creditCurrentDebtOnLoan);
    this.CreditCurrentLimit = numberOrNone(dto.creditCurrentLimit);
    this.OverduePrincipal = numberOrNone(dto.overduePrincipal);
    this.OutstandingPercent = numberOrNone(dto.outstandingPercent);
    this.Fine = numberOrNone(dto.fine);
    this.CreditStatus = Object.values(CreditStatus).find((status) => status === dto.creditStatus);
    this.creditStatusLocale = dto.creditStatusLocale;
    this.CreditPercent = numberOrNone(dto.creditPercent);
    this.OpenDateRaw = dateOrNone(dto.openDate);
    this.EndDate = this.EndDateRaw = dateOrNone(dto.endDate);
    this.RepaymentAccount = dto.repaymentAccount;
  }

  /** The overdue interest and the penalty, which are due in addition to the debt when the credit is repaid in full. */
  get OverdueCharges(): number {
    return round((this.OutstandingPercent ?? 0) + (this.Fine ?? 0), 2);
  }
}

/** A credit, a tranche of a credit line or an overdraft. */
export class CreditModel extends ProductBaseModel {
  CreditProductType = CreditProductTypesCorporate.Usual;
  /** The product is an overdraft of a company's account. */
  IsOverdraftCorporate = false;
  InterestRate?: number;
  CreditInformation?: CreditInformationModel;
  RepaymentAccountNumber?: string;
  OutstandingCommission?: number;
  /** A payment is overdue. */
  IsOutstanding = false;

  /** The amount of the next planned payment. Lists set it as text. */
  NextPaymentAmount?: number | string;
  NextPaymentFormattedDate?: string;
  NextPayDate?: Date;
  NextPayment?: CreditPaymentCorporateViewModel;
  /** Emits when `NextPayment` has been set. */
  readonly OnSetNextPayment = new Subject<boolean>();

  /** The balance of the repayment account. */
  AvailableMoneys?: Money;

  constructor(dto?: CreditDto | null) {
    super(dto);
    this.GroupName = 'credit';
    this.ProductType = ProductTypes.Credit;
    if (dto) this._readCredit(dto);
  }

  static prepareData(list?: CreditDto | CreditDto[] | null): CreditModel[] {
    return assertArray(list).map((dto) => new CreditModel(dto));
  }

  setAvailableMoneys(money: Money): void {
    this.AvailableMoneys = money;
  }

  private _readCredit(dto: CreditDto): void {
    this.CreditProductType = productTypes.get(dto.productCode ?? '') ?? CreditProductTypesCorporate.Usual;
    this.IsOverdraftCorporate = this.CreditProductType === CreditProductTypesCorporate.Overdraft;
    this.InterestRate = numberOrNone(dto.interestRate);
    this.OutstandingCommission = numberOrNone(dto.outstandingCommission);
    this.NextPaymentAmount = numberOrNone(dto.nextPaymentAmount);
    this.NextPayDate = dateOrNone(dto.nextPayDate);
    if (!dto.creditInformation) return;

    const information = (this.CreditInformation = new CreditInformationModel(dto.creditInformation));
    this.RepaymentAccountNumber = information.RepaymentAccount;
    this.IsClosed ||= information.CreditStatus === CreditStatus.closed;
    const { OverduePrincipal, OutstandingPercent, Fine } = information;
    const overdue = [OverduePrincipal, OutstandingPercent, Fine, this.OutstandingCommission];
    this.IsOutstanding = information.CreditStatus === CreditStatus.outstanding || overdue.some((amount) => parseNumber(amount) > 0);
  }
}

const productTypes = new Map<string, CreditProductTypesCorporate>([
  [CreditProductCodesCorporate.Overdraft, CreditProductTypesCorporate.Overdraft],
  [CreditProductCodesCorporate.OverdraftV2, CreditProductTypesCorporate.Overdraft],
  [CreditProductCodesCorporate.Tranche, CreditProductTypesCorporate.Tranche],
]);
