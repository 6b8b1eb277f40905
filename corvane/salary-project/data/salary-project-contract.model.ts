import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';

export interface SalaryContractDto {
  id: string;
  docNumber: string;
  docDate?: string;
  projectCode: string;
  /** "true" for a contract whose registers are salary orders. */
  accept?: boolean | string;
}

/** A contract under which the bank pays the wages of a company. */
export class SalaryProjectContractModel {
  Id: string;
  DocNumber: string;
  DocDateString: string;
  /** The key of the contract's registers and pictures. */
  ProjectCode: string;
  /** The registers are salary orders: the bank debits the money itself. */
  Accept: boolean;
  /** The contract is the one on the current page. */
  Active = false;
  Image?: string;
  ImageId?: string;

  constructor(dto: SalaryContractDto) {
    this.Id = String(dto.id);
    this.DocNumber = dto.docNumber;
    this.DocDateString = formatDateTostring(dto.docDate);
    this.ProjectCode = dto.projectCode;
    this.Accept = isSet(dto.accept);
  }

  static prepareData(list?: SalaryContractDto | SalaryContractDto[] | null): SalaryProjectContractModel[] {
    return assertArray<SalaryContractDto>(list).map((dto) => new SalaryProjectContractModel(dto));
  }
}
