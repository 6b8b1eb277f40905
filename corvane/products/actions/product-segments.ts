import { ProductTypes } from 'corvane/products/core/models/product-types.enum';

/** Where in the cabinet the pages of each kind of product lie. Cards have theirs below their account. */
export const productSegments: Partial<Record<ProductTypes, string>> = {
  [ProductTypes.Account]: 'account',
  [ProductTypes.Credit]: 'credit',
  [ProductTypes.Deposit]: 'deposit',
  [ProductTypes.CreditLine]: 'credit',
};
