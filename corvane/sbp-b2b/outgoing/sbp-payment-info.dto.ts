/** The details of a payment link or a QR code: payee, amount, purpose and VAT. */
export interface SbpPaymentInfoDto {
  qrcPayAmount?: number | string;
  rcvTakeTax?: boolean | string;
  rcvPaymentPurpose?: string;
  rcvSumTax?: number | string;
  /** "QRDyn" for a code that can only be paid once. */
  rcvQrcType?: string;
  rcvTSPName?: string;
  rcvLegalEntityName?: string;
  rcvInn?: string;
  rcvBIC?: string;
  rcvBankNameRus?: string;
  rcvBank?: string;
  qrcRef?: string;
  sbpQrcAgentRef?: string;
  rcvLegalEntityRef?: string;
  rcvTSPRef?: string;
  rcvTSPAddress?: string;
  rcvMCC?: string;
  /** The id of the payment that can now be made. */
  internalTxRef?: string;
}

export const dynamicCode = 'QRDyn';
