import { assertArray } from 'corvane/core/utils/array.utils';
import { SalaryItemLineDto, SalaryProjectItemLineModel } from './salary-project-item-line.model';

export interface SalaryRegisterLineDto extends SalaryItemLineDto {
  /** Nobody has one before the bank has made their card. */
  salaryEmployeeId?: string;
  paymentCode?: string;
  /** "03.24" */
  period?: string;
  status?: string;
}

/** One employee of a register. */
export class SalaryProjectRegisterLineModel extends SalaryProjectItemLineModel {
  SalaryEmployeeId = '';
  PaymentCode?: string;
  /** The month that is paid: "03.24". */
  Period?: string;
  Status?: string;

  constructor(dto?: SalaryRegisterLineDto) {
    super();
    if (dto) this.fromDto(dto);
  }

  static prepareData(list?: SalaryRegisterLineDto | SalaryRegisterLineDto[] | null): SalaryProjectRegisterLineModel[] {
    return assertArray<SalaryRegisterLineDto>(list).map((dto) => new SalaryProjectRegisterLineModel(dto));
  }

  override fromDto(dto: SalaryRegisterLineDto): void {
    super.fromDto(dto);
    this.SalaryEmployeeId = dto.salaryEmployeeId === undefined ? '' : String(dto.salaryEmployeeId);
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
