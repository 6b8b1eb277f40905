import type { TransferField } from 'corvane/payment-order/transfer-form-base.view-model';

/** The fields of a payment in a foreign currency. */
export type PaymentOrderCurrField =
  | TransferField
  | BeneficiaryField
  | 'PayAmount'
  | 'PayCurrency'
  | 'ChargesType'
  | 'ChargesAccId'
  | 'ChargesConvAccId'
  | 'AdditionalInfo'
  | 'CorrAccNumber'
  | 'CorrBankSwift'
  | 'IntermediaryBankSwift'
  | 'FullName'
  | 'IsSelf'
  | 'IsOurBank'
  | 'Description'
  | 'IsDraft'
  | 'NotifyReceiverEnabled'
  | 'NotifyReceiverPhone'
  | 'NotifyReceiverEmail'
  | 'Files';

/** Fields that a payment to the company's own account doesn't need. */
export type BeneficiaryField = 'CorrFullname' | 'CorrCountryCode' | 'CorrPlace' | 'CorrAddress';
export const beneficiaryFields: BeneficiaryField[] = ['CorrFullname', 'CorrCountryCode', 'CorrPlace', 'CorrAddress'];
