import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { FormInitializeOptions } from 'corvane/core/forms/base/form-base.view-model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

export enum PaymentLimitStatus {
  Active = 'active',
  Inactive = 'inactive',
}

/** The company's own limit for payments, and how much of it is left. */
export interface PaymentLimitInfo {
  limitStatus: PaymentLimitStatus;
  limitBalance: number;
}

/** Undefined for a company without a limit. */
export function readPaymentLimit(settings: DocSettings): PaymentLimitInfo | undefined {
  const limitStatus = settings.get('limitStatus') as PaymentLimitStatus | undefined;
  return limitStatus && { limitStatus, limitBalance: parseNumber(settings.get('limitBalance')) };
}

/** The data that the form of a payment order needs before it is shown. */
export interface PaymentOrderFormData extends FormInitializeOptions {
  /** The kind of payee for which the page was opened. */
  corrType?: ContragentTypes;
  contragents: ContragentModel[];
  banks: BankRuModel[];
  ndsTypes: DictionaryNdsTypeModel[];
  /** The codes of currency operations, for payments to non-residents. */
  currOperCodes?: DictionaryBaseModel[];
  /** The state's classification codes (104), for payments to the budget. */
  kbk?: DictionaryBaseModel[];
  organization?: OrganizationInfoModel;
  settings?: DocSettings;
  calendar?: WorkingDayCalendar;
  paymentLimitInfo?: PaymentLimitInfo;
  /** Whether the company can make payments in bankruptcy. */
  isPaymentForBankrupt?: boolean;
}
