/*
 * Represents one employee's line in a payroll, adding an id and an income code to the common
 * salary line. Lines are created by prepareData and go back to the server through toDto, so a new
 * field has to be added to both fromDto and toDto.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { SalaryItemLineDto, SalaryProjectItemLineModel } from './salary-project-item-line.model';

export interface SalaryPayrollLineDto extends SalaryItemLineDto {
  id?: string;
  code2Ndfl?: string;
}

/** An employee in a payroll, with the account or the card. */
export class SalaryProjectPayrollLineModel extends SalaryProjectItemLineModel {
  Id?: string;
  /** The kind of income for the tax report. */
  Code2Ndfl?: string;

  /**
   * Takes a list or a single line, and returns a separate model for each.
   */
  static prepareData(list?: SalaryPayrollLineDto | SalaryPayrollLineDto[] | null): SalaryProjectPayrollLineModel[] {
    return assertArray<SalaryPayrollLineDto>(list).map((dto) => {
      const line = new SalaryProjectPayrollLineModel();
      line.fromDto(dto);
      return line;
    });
  }

  override fromDto(dto: SalaryPayrollLineDto): void {
    super.fromDto(dto);
    this.Id = dto.id;
    this.Code2Ndfl = dto.code2Ndfl;
  }

  /**
   * Amounts go out as numbers, even if they came in as strings.
   */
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
