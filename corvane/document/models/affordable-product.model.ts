/*
 * Wraps the two optional product lists of a server answer in list models; both fields are set even
 * when the answer is missing, as each model is then built from `undefined`.
 */
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import type { ProductListDto } from 'corvane/products/core/models/product.dto';

export interface AffordableProductDto {
  accId?: ProductListDto;
  corrAccId?: ProductListDto;
}

/** The products that can pay for documents of a type. */
export class AffordableProductModel {
  readonly AccIdProducts: ListProductModel;
  readonly CorrAccIdProducts: ListProductModel;

  constructor({ accId, corrAccId }: AffordableProductDto = {}) {
    this.AccIdProducts = new ListProductModel(accId);
    this.CorrAccIdProducts = new ListProductModel(corrAccId);
  }
}
