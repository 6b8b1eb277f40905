import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { ExchangeType, exchangeTypes } from './exchange-types';
import { CurrencyExchangeDocumentBaseModel } from './orders/currency-exchange-document-base.model';

const titles: Record<ExchangeType, string> = {
  doc_currbuy: 'Покупка валюты',
  doc_currsell: 'Продажа валюты',
  doc_platpor_conv: 'Конверсия валюты',
};

/** One form serves them all. A stored order keeps its type, so the form's address names it. */
export const currencyExchangeKinds: DocumentKind[] = exchangeTypes.map((type) => ({
  type,
  title: titles[type],
  module: DocumentModules.rozuvoz_curr,
  create: () => new CurrencyExchangeDocumentBaseModel(type),
  formAddress: `/cabinet/currency-exchange/order/${type}`,
}));
