import type { IProductModuleOptions } from 'corvane/products/options/product-module.options';

/** The bank's settings for products. The local bank answers at the paths that they name. */
export const velmoraProductOptions: IProductModuleOptions = {
  productServiceOptions: {
    // A kind that can't be read leaves the others standing.
    loadProductsSeparatly: true,
    catchErrors: true,
    onCreditLines: true,
    // A blocked card or account is still the company's, and the lists say that it is blocked.
    accountsWithBlocked: true,
    cardsWithBlocked: true,
  },
  productEndPoints: { getCreditLines: 'credit_line' },
};
