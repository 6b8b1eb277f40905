import { assertArray } from 'corvane/core/utils/array.utils';
import { ProductOfficeDto } from './atm.dto';

/** The kind of office, and its service, that offers a product. */
export class ProductOfficeModel {
  /** Compared as text with the kind of a claim. */
  Code?: string | number;
  Product?: string;
  /** The `TypeCaption` of the offices that offer it. */
  OfficeType?: string;
  Services: string[];

  constructor({ code, product, officeType, services }: ProductOfficeDto) {
    this.Code = code;
    this.Product = product;
    this.OfficeType = officeType;
    this.Services = assertArray(services);
  }

  static prepareData(data?: ProductOfficeDto | ProductOfficeDto[] | null): ProductOfficeModel[] {
    return assertArray(data).map((item) => new ProductOfficeModel(item));
  }
}
