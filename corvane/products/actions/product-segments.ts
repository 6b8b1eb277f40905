import { ProductTypes } from 'corvane/products/core/models/product-types.enum';

/** The path segments of the product pages in the cabinet. The page of a card lies below its account. */
export const productSegments: Partial<Record<ProductTypes, string>> = {
  [ProductTypes.Account]: 'account',
  [ProductTypes.Credit]: 'credit',
  [ProductTypes.Deposit]: 'deposit',
  [ProductTypes.CreditLine]: 'credit',
};
