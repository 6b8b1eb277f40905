import { flagOr, listOr, numberOr } from 'corvane/core/options/option-kinds';

export interface IPaymentOrderFormOptions {
  ownBiks?: string[];
  amountForUrgentPays?: number;
  maxDescriptionLength?: number;
  noKvoInDescription?: boolean;
  noNdsInDescription?: boolean;
  noAgreeExtraConditions?: boolean;
  hideCommisionWarningForUrgent?: boolean;
  notify?: boolean;
  useSalaryPayments?: boolean;
  useCorrTypeSelf?: boolean;
  usePaymentByOverdraft?: boolean;
  paymentByOverdraftError?: boolean;
  useDocDateInSimpleForm?: boolean;
  noNdsInDescriptionSelf?: boolean;
  vk2DirectionCodes?: string;
  kbkTamozhRegExp?: string[];
  thirdPartyPayeeStats?: string[];
  tariffsLink?: string;
}

/** A bank's settings for the form of a ruble payment. */
export class PaymentOrderFormOptions {
  static readonly Instance = new PaymentOrderFormOptions();

  /** The bank's own BICs: a payment between its own clients is never urgent. */
  OwnBiks: string[] = [];
  /** In rubles; a larger payment goes through the urgent system alone. */
  AmountForUrgentPays = 100_000_000;
  MaxDescriptionLength = 210;
  /** The server puts the code of the currency operation before the purpose. */
  NoKvoInDescription = false;
  /** The server puts the VAT behind the purpose of a payment request. */
  NoNdsInDescription = false;
  NoAgreeExtraConditions = false;
  HideCommisionWarningForUrgent = false;
  /** The payee may be told of the payment. */
  Notify = true;
  /** A payment to a person may say that it is wages. */
  UseSalaryPayments = true;
  /** A transfer between own accounts has a form of its own. */
  UseCorrTypeSelf = true;
  /** The bank lends what a payment lacks, where the account has an overdraft. */
  UsePaymentByOverdraft = false;
  /** The form of a payment order says how much the bank lends. */
  PaymentByOverdraftError = true;
  /** A transfer between own accounts may be dated by the user. */
  UseDocDateInSimpleForm = false;
  /** A transfer between own accounts says nothing of VAT. */
  NoNdsInDescriptionSelf = false;
  /** The currency operations that need the date of the goods, with commas between. */
  Vk2DirectionCodes = '';
  /** The classification codes (104) of customs, as patterns. */
  KbkTamozhRegExp = ['^153'];
  /** The payer's statuses (101) under which a company may pay for another one. */
  ThirdPartyPayeeStats = ['01', '09', '10', '11', '12', '13'];
  TariffsLink = '';

  static setOptions(options?: IPaymentOrderFormOptions): void {
    PaymentOrderFormOptions.Instance.setOptions(options);
  }

  setOptions(options?: IPaymentOrderFormOptions): void {
    if (!options) return;
    this.OwnBiks = listOr(this.OwnBiks, options.ownBiks);
    this.AmountForUrgentPays = numberOr(this.AmountForUrgentPays, options.amountForUrgentPays);
    this.MaxDescriptionLength = numberOr(this.MaxDescriptionLength, options.maxDescriptionLength);
    this.NoKvoInDescription = flagOr(this.NoKvoInDescription, options.noKvoInDescription);
    this.NoNdsInDescription = flagOr(this.NoNdsInDescription, options.noNdsInDescription);
    this.NoAgreeExtraConditions = flagOr(this.NoAgreeExtraConditions, options.noAgreeExtraConditions);
    this.HideCommisionWarningForUrgent = flagOr(this.HideCommisionWarningForUrgent, options.hideCommisionWarningForUrgent);
    this.Notify = flagOr(this.Notify, options.notify);
    this.UseSalaryPayments = flagOr(this.UseSalaryPayments, options.useSalaryPayments);
    this.UseCorrTypeSelf = flagOr(this.UseCorrTypeSelf, options.useCorrTypeSelf);
    this.UsePaymentByOverdraft = flagOr(this.UsePaymentByOverdraft, options.usePaymentByOverdraft);
    this.PaymentByOverdraftError = flagOr(this.PaymentByOverdraftError, options.paymentByOverdraftError);
    this.UseDocDateInSimpleForm = flagOr(this.UseDocDateInSimpleForm, options.useDocDateInSimpleForm);
    this.NoNdsInDescriptionSelf = flagOr(this.NoNdsInDescriptionSelf, options.noNdsInDescriptionSelf);
    this.Vk2DirectionCodes = options.vk2DirectionCodes ?? this.Vk2DirectionCodes;
    this.KbkTamozhRegExp = listOr(this.KbkTamozhRegExp, options.kbkTamozhRegExp);
    this.ThirdPartyPayeeStats = listOr(this.ThirdPartyPayeeStats, options.thirdPartyPayeeStats);
    this.TariffsLink = options.tariffsLink ?? this.TariffsLink;
  }
}
