/*
 * Joins the control names of the payment order's form into one union, which types the form that
 * its parts share. The names exist only at compile time, as string literals.
 */
import type { TransferField } from 'corvane/payment-order/transfer-form-base.view-model';

/** The names of the form's controls, by the part that owns them. */
type PayerField = 'Inn' | 'Kpp' | 'KppList' | 'BankingInformationPayee';
type PayeeField = 'CorrFullName' | 'CorrTypeSelect';
type PayeeAccountField = 'CorrAccNumber' | 'CorrBankBik' | 'control_15' | 'CorrBankingInformationName';
/**
 * `PaymentPurpose` creates `Description` and `NdsTypeId`, which depend on each other: a new kind
 * of VAT rewrites the VAT text in the purpose, and VAT words typed there can select another kind.
 */
type PurposeField = 'Description' | 'NdsTypeId' | 'SalaryPaymentType' | 'Urgenttype' | 'CashbackDescription';
type SendingField = 'Sendtype' | 'SendtypeCheckbox' | 'AgreeExtraConditions' | 'FuturePaymentDate';
type NotifyField = 'NotifyReceiverEnabled' | 'NotifyReceiverPhone' | 'NotifyReceiverEmail';
type CurrencyControlField =
  'currOperCode' | 'Vk3' | 'Vk2' | 'IsMyContract' | 'ContractNumber' | 'ContractDate' | 'MyContractName' | 'MyContractDate';
type DeveloperField = 'DeveloperContractId' | 'DeveloperContractNumber' | 'DeveloperContractDate' | 'DeveloperTargetFundsCode';

export type CreditField = 'PaymentByCreditEnabled' | 'CreditNumber';
export type IncomeField = 'RevenueTypeCode' | 'ExecDocAmount';
type StateField = 'Uin' | 'TreasuryAccount';
type BankruptField =
  | 'IsBankruptPayment'
  | 'TypeBankruptPayment'
  | 'CurrentBankruptPaymentDescription'
  | 'StartDateBankruptPayment'
  | 'EndDateBankruptPayment'
  | 'DocumentJustification';
type ThirdPartyField = 'ThirdPartyEnabled' | 'ThirdPartyPayee' | 'ThirdPartyInn' | 'ThirdPartyKpp';

/**
 * `PaymentOrderForm` passes this union to its base view model. A name listed in two groups merges
 * silently, so the compiler doesn't report that two parts claim the same control.
 */
export type PaymentOrderField =
  | TransferField
  | PayerField
  | PayeeField
  | PayeeAccountField
  | PurposeField
  | SendingField
  | NotifyField
  | CurrencyControlField
  | DeveloperField
  | CreditField
  | IncomeField
  | StateField
  | BankruptField
  | ThirdPartyField
  | 'Files';
