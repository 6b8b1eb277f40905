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
  usePaymentByOverdraft?: boolean;
  vk2DirectionCodes?: string;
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
  /** The bank lends what a payment lacks, where the account has an overdraft. */
  UsePaymentByOverdraft = false;
  /** The currency operations that need the date of the goods, with commas between. */
  Vk2DirectionCodes = '';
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
    this.UsePaymentByOverdraft = flagOr(this.UsePaymentByOverdraft, options.usePaymentByOverdraft);
    this.Vk2DirectionCodes = options.vk2DirectionCodes ?? this.Vk2DirectionCodes;
    this.ThirdPartyPayeeStats = listOr(this.ThirdPartyPayeeStats, options.thirdPartyPayeeStats);
    this.TariffsLink = options.tariffsLink ?? this.TariffsLink;
  }
}
