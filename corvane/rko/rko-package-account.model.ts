import { assertArray } from 'corvane/core/utils/array.utils';
import { dateOrNone } from 'corvane/products/core/models/product-base.model';

export interface RkoPackageAccountDto {
  id?: string | number;
  accId?: string | number;
  packageId?: string | number;
  packageName?: string;
  dateBegin?: string;
  dateEnd?: string;
  komPacketDate?: string;
}

/** The service package of an account. An account without one has a record too, in which `PackageId` is empty. */
export class RkoPackageAccountModel {
  Id: string;
  AccId: string;
  PackageId: string;
  PackageName: string;
  DateBegin?: Date;
  DateEnd?: Date;
  /** The day on which the bank next takes the fee. */
  KomPacketDate?: Date;

  constructor(dto: RkoPackageAccountDto) {
    this.Id = String(dto.id ?? '');
    this.AccId = String(dto.accId ?? '');
    this.PackageId = String(dto.packageId ?? '');
    this.PackageName = dto.packageName ?? '';
    this.DateBegin = dateOrNone(dto.dateBegin);
    this.DateEnd = dateOrNone(dto.dateEnd);
    this.KomPacketDate = dateOrNone(dto.komPacketDate);
  }

  static prepareData(list?: RkoPackageAccountDto | RkoPackageAccountDto[] | null): RkoPackageAccountModel[] {
    return assertArray(list).map((dto) => new RkoPackageAccountModel(dto));
  }
}
