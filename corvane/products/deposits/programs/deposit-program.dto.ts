import type { PercentPaymentType } from '../enums/percent-payment-type.enum';
import type { RateStepMethod, TermStepMethod } from './early-termination';

/** A deposit programme with one rate for a range of terms. The user sees several programmes as one deposit. */
export interface DepositProgramDto {
  id: number | string;
  code: string;
  caption: string;
  active: boolean;
  /** The shortest and the longest term in days. */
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
  /** The annual rate in percent. */
  percentValue: string;
  earlyTermPercentValue?: string;
  /** Whether the deposit can be topped up (`move`) and partly withdrawn (`remove`). */
  move: boolean;
  remove: boolean;
  opportEarlyTerminate: boolean;
  parentId: number;
  parentGroupName: string;
  /** The terms and rates of an early closing, separated by ";", and the way to read them. */
  earlyTermSrokVal?: string;
  earlyTermPrcVal?: string;
  earlyTermSrokMeth?: TermStepMethod;
  earlyTermPrcMeth?: RateStepMethod;
}

/** A personal offer for one company, with a fixed term and amount. */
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

/** Converts a personal offer to the format of the public programmes. */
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
