import type { ICardModuleOptions } from 'corvane/products/cards/card-module.options';
import type { IProductModuleOptions } from 'corvane/products/options/product-module.options';

/** The bank's settings for products. The local bank answers at the paths that they name. */
export const velmoraProductOptions: IProductModuleOptions = {
  productServiceOptions: {
    // If one kind of products can't be read, the others are still shown.
    loadProductsSeparatly: true,
    onCreditLines: true,
    // Blocked products still belong to the company; the lists mark them as blocked.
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

export const velmoraCardOptions: ICardModuleOptions = {
  nonPersonalizedWord: 'VELMORABUSINESS',
  packagesWithoutPremium: ['Ильмета', 'Сорвик'], // untranslated
};
