/** What a payment link or a QR code asks for: whom to pay, how much, for what, and whether with VAT. */
export interface SbpPaymentInfoDto {
  qrcPayAmount?: number | string;
  rcvTakeTax?: boolean | string;
  rcvPaymentPurpose?: string;
  rcvSumTax?: number | string;
  /** "QRDyn" is made for one payment. */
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
  /** The payment that this answer makes possible. */
  internalTxRef?: string;
}

export const dynamicCode = 'QRDyn';
