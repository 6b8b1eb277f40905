import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface SalaryRegisterLineDto {
  /** Nobody has one before the bank has made their card. */
  salaryEmployeeId?: string;
  fullName?: string;
  accNumber?: string;
  cardNumber?: string;
  amount?: number | string;
  deductionAmount?: number | string;
  revenueTypeCode?: string;
  paymentCode?: string;
  /** "03.24" */
  period?: string;
  status?: string;
}

/** One employee of a register. */
export class SalaryProjectRegisterLineModel {
  SalaryEmployeeId = '';
  FullName?: string;
  AccNumber?: string;
  CardNumber?: string;
  Amount?: number;
  DeductionAmount?: number;
  RevenueTypeCode?: string;
  PaymentCode?: string;
  /** The month that is paid: "03.24". */
  Period?: string;
  Status?: string;

  constructor(dto?: SalaryRegisterLineDto) {
    if (dto) this.fromDto(dto);
  }

  static prepareData(list?: SalaryRegisterLineDto | SalaryRegisterLineDto[] | null): SalaryProjectRegisterLineModel[] {
    return assertArray<SalaryRegisterLineDto>(list).map((dto) => new SalaryProjectRegisterLineModel(dto));
  }

  fromDto(dto: SalaryRegisterLineDto): void {
    this.SalaryEmployeeId = dto.salaryEmployeeId === undefined ? '' : String(dto.salaryEmployeeId);
    this.FullName = dto.fullName;
    this.AccNumber = dto.accNumber;
    this.CardNumber = dto.cardNumber;
    this.Amount = readAmount(dto.amount);
    this.DeductionAmount = readAmount(dto.deductionAmount);
    this.RevenueTypeCode = dto.revenueTypeCode;
    this.PaymentCode = dto.paymentCode;
    this.Period = dto.period;
    this.Status = dto.status;
  }

  /** Who is paid where, the bank knows by the employee alone. */
  toDto(): SalaryRegisterLineDto {
    return {
      salaryEmployeeId: this.SalaryEmployeeId,
      amount: this.Amount,
      deductionAmount: this.DeductionAmount,
      revenueTypeCode: this.RevenueTypeCode,
      paymentCode: this.PaymentCode,
      period: this.Period,
    };
  }
}

export function readAmount(amount?: number | string | null): number | undefined {
  return amount === undefined || amount === null || amount === '' ? undefined : parseNumber(amount);
}
