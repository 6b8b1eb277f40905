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

/** How much the company may still pay before its own limit stops it. */
export interface PaymentLimitInfo {
  limitStatus: PaymentLimitStatus;
  limitBalance: number;
}

/** Nothing for a company without a limit. */
export function readPaymentLimit(settings: DocSettings): PaymentLimitInfo | undefined {
  const limitStatus = settings.get('limitStatus') as PaymentLimitStatus | undefined;
  return limitStatus && { limitStatus, limitBalance: parseNumber(settings.get('limitBalance')) };
}

/** All that the form of a payment order has to know before anybody fills it. */
export interface PaymentOrderFormData extends FormInitializeOptions {
  /** The kind of payee that the page is for. */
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
  /** The bank lets the company pay as one in bankruptcy. */
  isPaymentForBankrupt?: boolean;
}
