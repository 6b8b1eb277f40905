import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { FormInitializeOptions } from 'corvane/core/forms/base/form-base.view-model';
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

/** All that the form of a payment order has to know before anybody fills it. */
export interface PaymentOrderFormData extends FormInitializeOptions {
  /** The kind of payee that the page is for. */
  corrType?: ContragentTypes;
  contragents: ContragentModel[];
  banks: BankRuModel[];
  ndsTypes: DictionaryNdsTypeModel[];
  /** The codes of currency operations, for payments to non-residents. */
  currOperCodes?: DictionaryBaseModel[];
  organization?: OrganizationInfoModel;
  settings?: DocSettings;
  calendar?: WorkingDayCalendar;
  paymentLimitInfo?: PaymentLimitInfo;
}
