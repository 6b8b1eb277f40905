import { assertArray } from 'corvane/core/utils/array.utils';
import { readAmount } from './salary-project-register-line.model';

export interface SalaryPayrollLineDto {
  id?: string;
  fullName?: string;
  amount?: number | string;
  deductionAmount?: number | string;
  revenueTypeCode?: string;
  code2Ndfl?: string;
  accNumber?: string;
  cardNumber?: string;
}

/** One employee of a payroll, with the account or the card that is paid to. */
export class SalaryProjectPayrollLineModel {
  Id?: string;
  FullName?: string;
  Amount?: number;
  DeductionAmount?: number;
  RevenueTypeCode?: string;
  /** The kind of income for the tax report. */
  Code2Ndfl?: string;
  AccNumber?: string;
  CardNumber?: string;

  static prepareData(list?: SalaryPayrollLineDto | SalaryPayrollLineDto[] | null): SalaryProjectPayrollLineModel[] {
    return assertArray<SalaryPayrollLineDto>(list).map((dto) =>
      Object.assign(new SalaryProjectPayrollLineModel(), {
        Id: dto.id,
        FullName: dto.fullName,
        Amount: readAmount(dto.amount),
        DeductionAmount: readAmount(dto.deductionAmount),
        RevenueTypeCode: dto.revenueTypeCode,
        Code2Ndfl: dto.code2Ndfl,
        AccNumber: dto.accNumber,
        CardNumber: dto.cardNumber,
      }),
    );
  }

  toDto(): SalaryPayrollLineDto {
    return {
      id: this.Id,
      fullName: this.FullName,
      amount: this.Amount,
      deductionAmount: this.DeductionAmount,
      revenueTypeCode: this.RevenueTypeCode,
      code2Ndfl: this.Code2Ndfl,
      accNumber: this.AccNumber,
      cardNumber: this.CardNumber,
    };
  }
}
