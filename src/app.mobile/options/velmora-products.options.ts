import type { ICardModuleOptions } from 'corvane/products/cards/card-module.options';
import type { IProductModuleOptions } from 'corvane/products/options/product-module.options';

/** The bank's settings for products. The local bank answers at the paths that they name. */
export const velmoraProductOptions: IProductModuleOptions = {
  productServiceOptions: {
    // A kind that can't be read leaves the others standing.
    loadProductsSeparatly: true,
    onCreditLines: true,
    // What is blocked is still the company's, and the lists say that it is blocked.
    withBlocked: true,
    accountsWithBlocked: true,
    cardsWithBlocked: true,
    depositsWithBlocked: true,
  },
  productEndPoints: {
    getCardHistory: 'card/history',
    getCreditLines: 'credit_line',
    getNsoContracts: 'nso/contracts',
    getSmsInformAccounts: 'account/sms_inform',
  },
};

export const velmoraCardOptions: ICardModuleOptions = { nonPersonalizedWord: 'VELMORABUSINESS' };
