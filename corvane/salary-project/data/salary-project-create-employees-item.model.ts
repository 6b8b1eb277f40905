import { assertArray } from 'corvane/core/utils/array.utils';
import type { AddressDadataModel } from 'corvane/salary-project/card-register/address-dadata.model';
import { SalaryProjectRegisterLineModel, SalaryRegisterLineDto } from './salary-project-register-line.model';

/** The data for an employee's salary card, as the steps of the form collect it. */
export interface SalaryCardRequestDto extends SalaryRegisterLineDto {
  surname?: string;
  name?: string;
  patronymic?: string;
  citizenship?: string;
  /** "1990-05-31" */
  birthDate?: string;
  birthPlace?: string;
  /** "1" for a man, "0" for a woman. */
  sex?: string;
  snils?: string;
  inn?: string;
  tin?: string;
  phoneMobile?: string;
  email?: string;
  docName?: string;
  docSer?: string;
  documentNumber?: string;
  documentDate?: string;
  documentDepartment?: string;
  docOrganCode?: string;
  dopDocName?: string;
  dopDocSer?: string;
  dopDocNum?: string;
  dopDocDate?: string;
  dateDopEnd?: string;
  dopDocOrgan?: string;
  addressReg?: AddressDadataModel;
  factCoincideReg?: boolean | string;
  addressFact?: AddressDadataModel;
  cardType?: string;
  branchId?: string;
  secretWord?: string;
  /** The phone for notices about payments by the card. */
  phoneAction?: string;
}

/** An employee on a register for salary cards. */
export class SalaryProjectCreateEmployeesItemModel extends SalaryProjectRegisterLineModel {
  /** All data from the steps. */
  Data!: SalaryCardRequestDto;

  static handleResponse(data?: SalaryCardRequestDto | SalaryCardRequestDto[] | null): SalaryProjectCreateEmployeesItemModel[] {
    return assertArray<SalaryCardRequestDto>(data).map((dto) => new SalaryProjectCreateEmployeesItemModel(dto));
  }

  override fromDto(dto: SalaryCardRequestDto): void {
    super.fromDto(dto);
    this.FullName = dto.fullName ?? [dto.surname, dto.name, dto.patronymic].filter(Boolean).join(' ');
    const { accNumber: _acc, cardNumber: _card, fullName: _name, status: _status, ...data } = dto;
    this.Data = data;
  }

  override toDto(): SalaryCardRequestDto {
    return this.Data;
  }
}
