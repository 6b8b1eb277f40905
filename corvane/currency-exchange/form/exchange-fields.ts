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
  /** The firm rate by the bank's name of it: without a live one nothing can be signed. */
  | 'RateId';

export type AccountField = 'DebitAccId' | 'CreditAccId';
export type AmountField = 'AmountDebit' | 'AmountCredit';
export type CurrencyField = 'DebitCurrCode' | 'CreditCurrCode';
export type NotifyField = 'NotifyReceiverEnabled' | 'NotifyReceiverPhone' | 'NotifyReceiverEmail';

/** What an account in another bank needs: in rubles its BIC, in a currency all that a bank abroad asks for. */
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
