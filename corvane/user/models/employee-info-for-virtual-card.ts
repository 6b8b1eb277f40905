import { assertArray } from 'corvane/core/utils/array.utils';

export interface SigningEmployeeDto {
  fio: string;
  employeeId: string;
  abs?: string;
}

/** An employee with the right to sign, who may hold a virtual card. */
export class EmployeeInfoForVirtualCard {
  Fio: string;
  EmployeeId: string;
  /** Unset for an employee of whom the server doesn't say it. */
  Abs?: string;

  constructor(entry: SigningEmployeeDto) {
    this.Fio = entry.fio;
    this.EmployeeId = entry.employeeId;
    if ('abs' in entry) this.Abs = entry.abs;
  }

  static prepareData(data?: SigningEmployeeDto | SigningEmployeeDto[] | null): EmployeeInfoForVirtualCard[] | undefined {
    return data ? assertArray(data).map((entry) => new EmployeeInfoForVirtualCard(entry)) : undefined;
  }
}
