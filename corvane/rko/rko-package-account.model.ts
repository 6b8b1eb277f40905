import { assertArray } from 'corvane/core/utils/array.utils';

export interface RkoPackageAccountDto {
  id?: string;
  code?: string;
  caption?: string;
  beginDate?: string;
  endDate?: string;
}

/** A service package that an account has. */
export class RkoPackageAccountModel {
  Id: string;
  Code: string;
  Caption: string;
  BeginDate?: string;
  EndDate?: string;

  constructor(dto: RkoPackageAccountDto) {
    this.Id = dto.id ?? '';
    this.Code = dto.code ?? '';
    this.Caption = dto.caption ?? '';
    this.BeginDate = dto.beginDate;
    this.EndDate = dto.endDate;
  }

  static prepareData(list?: RkoPackageAccountDto | RkoPackageAccountDto[] | null): RkoPackageAccountModel[] {
    return assertArray(list).map((dto) => new RkoPackageAccountModel(dto));
  }
}
