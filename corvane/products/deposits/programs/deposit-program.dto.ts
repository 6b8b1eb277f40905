import type { PercentPaymentType } from '../enums/percent-payment-type.enum';
import type { RateStepMethod, TermStepMethod } from './early-termination';

/** A deposit programme: one rate for one range of terms. Several of them make a deposit that the user chooses. */
export interface DepositProgramDto {
  id: number | string;
  code: string;
  caption: string;
  active: boolean;
  /** The terms for which its rate holds, in days, both ends included. */
  validDayFrom: number;
  validDayTo: number;
  minTerm: number;
  maxTerm: number;
  minAmount: string;
  maxAmount: string;
  maxAmountParam: number;
  currCode: string;
  currIsoCode: string;
  percentPaymentTypes: PercentPaymentType[];
  /** Annual, in percent. */
  percentValue: string;
  earlyTermPercentValue?: string;
  /** It may be topped up, and a part of it taken out. */
  move: boolean;
  remove: boolean;
  opportEarlyTerminate: boolean;
  parentId: number;
  parentGroupName: string;
  /** What is paid when the deposit is closed early: numbers joined by ";", and how to read them. */
  earlyTermSrokVal?: string;
  earlyTermPrcVal?: string;
  earlyTermSrokMeth?: TermStepMethod;
  earlyTermPrcMeth?: RateStepMethod;
}

/** An offer of the bank to one company: a single term and a single amount. */
export interface PersonalDepositDto {
  offerRef: string;
  date: string;
  code: string;
  caption: string;
  /** In days. */
  period: number;
  amount: number;
  currency: string;
  currencyIso: string;
  payPeriod: PercentPaymentType;
  rate: number;
  terminationRate?: number;
  /** 1 for yes. */
  isMove: number;
  isRemove: number;
  isTerminate: number;
}

/** A personal offer in the shape of the public programmes. */
export function toProgram(offer: PersonalDepositDto): DepositProgramDto {
  const { amount, caption, code, currency, currencyIso, offerRef, payPeriod, period, rate, terminationRate } = offer;
  return {
    id: offerRef,
    code,
    caption,
    active: true,
    validDayFrom: period,
    validDayTo: period,
    minTerm: period,
    maxTerm: period,
    minAmount: amount.toString(),
    maxAmount: amount.toString(),
    maxAmountParam: amount,
    currCode: currency,
    currIsoCode: currencyIso,
    percentPaymentTypes: [payPeriod],
    percentValue: rate.toString(),
    earlyTermPercentValue: terminationRate?.toString(),
    move: offer.isMove === 1,
    remove: offer.isRemove === 1,
    opportEarlyTerminate: offer.isTerminate === 1,
    parentId: Number(offerRef),
    parentGroupName: caption,
  };
}
