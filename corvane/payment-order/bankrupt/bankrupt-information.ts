import { assertArray } from 'corvane/core/utils/array.utils';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';

/** A purpose from the bank's list of permitted payments for companies in bankruptcy. */
export interface BankruptPurposeDto {
  absRef: string;
  bankruptPayment: BankruptPaymentType;
  detailShort?: string;
  detailFull?: string;
  /** The payment's priority, if the law determines it. */
  paymentUrgent?: string;
}

export interface BankruptInformationDto {
  paymentForBankruptDicElement?: BankruptPurposeDto | BankruptPurposeDto[];
}

export function getSeparatedBankruptInfo(information?: BankruptInformationDto | null) {
  const purposes = assertArray<BankruptPurposeDto>(information?.paymentForBankruptDicElement);
  const ofType = (type: BankruptPaymentType) => purposes.filter(({ bankruptPayment }) => bankruptPayment === type);
  return {
    currentPayment: ofType(BankruptPaymentType.current),
    reestrPayment: ofType(BankruptPaymentType.reestr),
    otherPayment: ofType(BankruptPaymentType.other),
  };
}
