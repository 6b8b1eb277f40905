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
  showExecDocAmount?: boolean;
  vk2DirectionCodes?: string;
  kbkTamozhRegExp?: string[];
  thirdPartyPayeeStats?: string[];
  tariffsLink?: string;
}

/** The bank's settings for the form of a ruble payment. */
export class PaymentOrderFormOptions {
  static readonly Instance = new PaymentOrderFormOptions();

  /** The bank's own BICs: payments between its clients are never urgent. */
  OwnBiks: string[] = [];
  /** In rubles. Larger payments can only be sent as urgent ones. */
  AmountForUrgentPays = 100_000_000;
  MaxDescriptionLength = 210;
  /** The server adds the code of the currency operation to the purpose itself. */
  NoKvoInDescription = false;
  /** The server adds the VAT to the purpose of a payment request itself. */
  NoNdsInDescription = false;
  NoAgreeExtraConditions = false;
  HideCommisionWarningForUrgent = false;
  /** Whether the payee can get a notice about the payment. */
  Notify = true;
  /** Whether a payment to a person can be marked as wages. */
  UseSalaryPayments = true;
  /** Whether transfers between own accounts have a form of their own. */
  UseCorrTypeSelf = true;
  /** Whether an overdraft can pay the missing amount. */
  UsePaymentByOverdraft = false;
  /** Whether the form shows how much the overdraft will pay. */
  PaymentByOverdraftError = true;
  /** Whether the user can choose the date of a transfer between own accounts. */
  UseDocDateInSimpleForm = false;
  /** Leaves the VAT out of the purpose of a transfer between own accounts. */
  NoNdsInDescriptionSelf = false;
  /** Whether a transfer between own accounts tells what has been collected from the income. */
  ShowExecDocAmount = true;
  /** The codes of currency operations that need the date of the goods, separated by commas. */
  Vk2DirectionCodes = '';
  /** Patterns for the classification codes (104) of customs. */
  KbkTamozhRegExp = ['^153'];
  /** The payer's statuses (101) with which a company can pay for a third party. */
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
    this.ShowExecDocAmount = flagOr(this.ShowExecDocAmount, options.showExecDocAmount);
    this.Vk2DirectionCodes = options.vk2DirectionCodes ?? this.Vk2DirectionCodes;
    this.KbkTamozhRegExp = listOr(this.KbkTamozhRegExp, options.kbkTamozhRegExp);
    this.ThirdPartyPayeeStats = listOr(this.ThirdPartyPayeeStats, options.thirdPartyPayeeStats);
    this.TariffsLink = options.tariffsLink ?? this.TariffsLink;
  }
}
