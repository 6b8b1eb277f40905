import { assertArray } from 'corvane/core/utils/array.utils';
import { SalaryItemLineDto, SalaryProjectItemLineModel } from './salary-project-item-line.model';

export interface SalaryRegisterLineDto extends SalaryItemLineDto {
  /** Missing for an employee whose card the bank hasn't issued yet. */
  salaryEmployeeId?: string;
  paymentCode?: string;
  /** "03.24" */
  period?: string;
  status?: string;
}

/** An employee on a register. */
export class SalaryProjectRegisterLineModel extends SalaryProjectItemLineModel {
  SalaryEmployeeId = '';
  PaymentCode?: string;
  /** The month of the payment: "03.24". */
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

  /** Without name and account, which the bank knows by the employee's id. */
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
