/*
 * Converts the bank's terms for a card transfer into typed fields. The sums become numbers, the
 * module and type are matched against the app's enums, and an offer gets its own model; the other
 * values pass unchanged. Without data the object stays empty, which is why all fields are
 * optional.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';

type Amount = number | string;

export interface P2PTransferInfoDto {
  docModule?: string;
  docType?: string;
  availableCurrencyCodes?: string[];
  requireExpireAndSecureCode?: boolean;
  commissionAmount?: Amount;
  payerMinAmount?: Amount;
  payerMaxAmount?: Amount;
  payeeMinAmount?: Amount;
  payeeAmount?: Amount;
  payerAmount?: Amount;
  payerAmountCurrencyCode?: string;
  payeeAmountCurrencyCode?: string;
  conversion?: boolean;
  currencyRate?: Amount;
  scale?: Amount;
  offer?: OfferDto;
}

export interface OfferDto {
  title?: string;
  url?: string;
}

/** The rules that the user accepts with a transfer. */
export class OfferModel {
  Title?: string;
  Url?: string;

  /**
   * The default covers undefined only; null would throw when it is taken apart.
   */
  constructor({ title, url }: OfferDto = {}) {
    this.Title = title;
    this.Url = url;
  }
}

/** The terms of a transfer from card to card, as calculated by the bank. */
export class P2PTransferInfoModel {
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
  AvailableCurrencyCodes?: string[];
  RequireExpireAndSecureCode?: boolean;
  CommissionAmount?: number;
  PayerMinAmount?: number;
  PayerMaxAmount?: number;
  PayeeMinAmount?: number;
  PayeeAmount?: number;
  PayerAmount?: number;
  PayerAmountCurrencyCode?: string;
  PayeeAmountCurrencyCode?: string;
  Conversion?: boolean;
  CurrencyRate?: Amount;
  Scale?: Amount;
  Offer?: OfferModel;

  constructor(data?: P2PTransferInfoDto | null) {
    if (!data) return;
    this.DocModule = findEnumValue(DocumentModules, data.docModule);
    this.DocType = findEnumValue(DocumentTypes, data.docType);
    this.AvailableCurrencyCodes = data.availableCurrencyCodes;
    this.RequireExpireAndSecureCode = data.requireExpireAndSecureCode;
    this.CommissionAmount = toNumber(data.commissionAmount);
    this.PayerMinAmount = toNumber(data.payerMinAmount);
    this.PayerMaxAmount = toNumber(data.payerMaxAmount);
    this.PayeeMinAmount = toNumber(data.payeeMinAmount);
    this.PayeeAmount = toNumber(data.payeeAmount);
    // Has to follow PayeeAmount, which it falls back to: a payeeAmount of '10' alone makes both
    // 10. A payerAmount of 0 is kept.
    this.PayerAmount = toNumber(data.payerAmount) ?? this.PayeeAmount;
    this.PayerAmountCurrencyCode = data.payerAmountCurrencyCode;
    this.PayeeAmountCurrencyCode = data.payeeAmountCurrencyCode;
    this.Conversion = data.conversion;
    // The rate and the scale stay as sent, number or text, so they need converting before any
    // arithmetic.
    this.CurrencyRate = data.currencyRate;
    this.Scale = data.scale;
    // A missing offer stays missing instead of becoming an empty model.
    this.Offer = data.offer && new OfferModel(data.offer);
  }
}

/**
 * Accepts numbers and texts alike: '12.5' gives 12.5, while undefined, null and an empty text give
 * undefined, so NaN never reaches the model. Reading stops at the first character that doesn't
 * fit, so '12 RUB' gives 12.
 */
function toNumber(value?: Amount): number | undefined {
  const number = parseFloat(String(value));
  return Number.isNaN(number) ? undefined : number;
}
