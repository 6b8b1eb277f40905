/** The fields of the exchange form. */
export type ExchangeField =
  | AccountField
  | AmountField
  | CurrencyField
  | OtherBankField
  | NotifyField
  | 'CbType'
  | 'PreferredExchangeRate'
  | 'OrderValidity'
  | 'RateDate'
  | 'SettlementDate'
  | 'CreditType'
  | 'ChargesAccId'
  | 'LifeInsurancePolicyNumber'
  | 'LifeInsurancePolicybuyer'
  /** The id of the firm rate. Required, so that the order can't be signed without a valid rate. */
  | 'RateId';

export type AccountField = 'DebitAccId' | 'CreditAccId';
export type AmountField = 'AmountDebit' | 'AmountCredit';
export type CurrencyField = 'DebitCurrCode' | 'CreditCurrCode';
export type NotifyField = 'NotifyReceiverEnabled' | 'NotifyReceiverPhone' | 'NotifyReceiverEmail';

/** Fields of an account in another bank: a ruble account needs the BIC, a foreign one all data of a payment abroad. */
export const rubleFields = ['CreditAccNumber', 'CreditBankBik'] as const;
export const foreignFields = [
  'CreditIban',
  'CreditBankSwift',
  'NonresidentName',
  'CountryCode',
  'City',
  'Street',
  'House',
  'OperCode',
  'Unk',
  'GroundNumber',
  'GroundDate',
  'CommissionType',
] as const;
export const intermediaryFields = ['CreditCorrAccNumberIntermediary', 'IntermediaryBankSwift'] as const;

export type OtherBankField =
  (typeof rubleFields)[number] | (typeof foreignFields)[number] | (typeof intermediaryFields)[number] | 'Urgenttype';
