import { assertArray } from 'corvane/core/utils/array.utils';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';

/** A purpose of the bank's list of what a company in bankruptcy may pay. */
export interface BankruptPurposeDto {
  absRef: string;
  bankruptPayment: BankruptPaymentType;
  detailShort?: string;
  detailFull?: string;
  /** The payment's place in the queue, where the law fixes it. */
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
