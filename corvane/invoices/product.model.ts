/*
 * Converts lines of goods between the bank's field names and the model that the form and the VAT
 * calculation use. Values are copied as they come, so a missing price or count stays undefined
 * here, and getLineAmount counts it as 0.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';

export interface InvoiceProductDto {
  productName?: string;
  price?: number;
  count?: number;
  unitOfMeasure?: string;
  ndsTypeId?: string | number;
  amount?: number;
  individualBid?: number;
}

/** A line of goods or services. */
export class ProductModel {
  ProductName?: string;
  Price?: number;
  Count?: number;
  UnitOfMeasure?: string;
  NdsTypeId?: string | number;
  Amount?: number;
  /** The rate of VAT in percent, where its kind has none of its own. */
  IndividualBid?: number;

  constructor(dto: InvoiceProductDto = {}) {
    this.ProductName = dto.productName;
    this.Price = dto.price;
    this.Count = dto.count;
    this.UnitOfMeasure = dto.unitOfMeasure;
    this.NdsTypeId = dto.ndsTypeId;
    this.Amount = dto.amount;
    this.IndividualBid = dto.individualBid;
  }

  /**
   * Accepts a list, a single line or nothing; assertArray makes a list of it first.
   */
  static prepareData(lines?: InvoiceProductDto | InvoiceProductDto[]): ProductModel[] {
    return assertArray<InvoiceProductDto>(lines).map((dto) => new ProductModel(dto));
  }

  /**
   * An individualBid of 0 has to survive removeEmptyValues, since 0 percent is a valid rate.
   */
  toDto(): InvoiceProductDto {
    return removeEmptyValues({
      productName: this.ProductName,
      price: this.Price,
      count: this.Count,
      unitOfMeasure: this.UnitOfMeasure,
      ndsTypeId: this.NdsTypeId,
      amount: this.Amount,
      individualBid: this.IndividualBid,
    });
  }
}
