import dayjs, { Dayjs } from 'dayjs';

import type { RegularPaymentDto, RegularPaymentRunDto } from 'corvane/regular-payment/regular-payment.dto';
import { Periodicity, PeriodicityDay, RegularPaymentType } from 'corvane/regular-payment/regular-payment.enums';
import { Bank } from '../frame/bank';
import { Refusal } from '../frame/feature';
import { ledgerOf, toCents } from '../ledger/ledger';
import { toText } from '../products/books';

export interface Contract {
  id: string;
  companyId: string;
  number: string;
  claim: RegularPaymentDto;
  openedAt: string;
  nextRun: string;
  runs: RegularPaymentRunDto[];
}

const isWorkingDay = (day: Dayjs) => day.day() !== 0 && day.day() !== 6;

/** The first time after `from`. A month without the chosen day pays on its last one. */
export function getNextRun({ payPeriod, payTime = '09:00', periodMonth, periodWeek }: RegularPaymentDto, from = dayjs()): Dayjs {
  const [hour, minute] = payTime.split(':').map(Number);
  const isRight = (day: Dayjs): boolean => {
    if (payPeriod === Periodicity.DAILY) return true;
    if (payPeriod === Periodicity.WEEKLY) return day.day() === Number(periodWeek);
    const days = Array.from({ length: day.daysInMonth() }, (_, index) => day.date(index + 1));
    const working = days.filter(isWorkingDay);
    if (periodMonth === PeriodicityDay.FISRT_WORKING_MONTH_DAY) return day.isSame(working[0], 'day');
    if (periodMonth === PeriodicityDay.LAST_WORKING_MONTH_DAY) return day.isSame(working[working.length - 1], 'day');
    return day.date() === Math.min(Number(periodMonth), day.daysInMonth());
  };
  for (let day = from; ; day = day.add(1, 'day')) {
    const time = day.hour(hour).minute(minute).second(0).millisecond(0);
    if (isRight(day) && time.isAfter(from)) return time;
  }
}

export function contractsOf(bank: Bank): Contract[] {
  return bank.keep('regular-payments', (): Contract[] => []).value;
}

export function runContracts(bank: Bank, now = dayjs()): void {
  for (const contract of contractsOf(bank)) {
    if (dayjs(contract.nextRun).isAfter(now)) continue;
    pay(bank, contract, dayjs(contract.nextRun));
    contract.nextRun = getNextRun(contract.claim, now).toISOString();
  }
}

function pay(bank: Bank, contract: Contract, at: Dayjs): void {
  const { claim, number } = contract;
  const {
    ground = '',
    payerAccount = '',
    receiver = '',
    receiverAccount = '',
    receiverBankBik: bic,
    receiverInn: inn,
    receiverKpp: kpp,
  } = claim;
  const cents = getCents(claim, ledgerOf(bank).available(payerAccount));
  const run: RegularPaymentRunDto = {
    id: `${contract.id}-${contract.runs.length + 1}`,
    date: at.toISOString(),
    amount: toText(cents),
    currency: 'RUB',
    purpose: ground,
    receiver,
    payerAccount,
    receiverAccount,
  };
  try {
    const to = { name: receiver, account: receiverAccount, bic, inn, kpp };
    ledgerOf(bank).transfer({ key: `regular-${run.id}`, from: payerAccount, to, cents, purpose: ground, documentNumber: number });
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    run.declineInfo = failure.errorText;
  }
  contract.runs.unshift(run);
}

function getCents({ amount, amountType, percent = 0 }: RegularPaymentDto, balance: number): number {
  const sum = toCents(amount ?? 0);
  const above = Math.max(0, balance - sum);
  const share = (cents: number) => Math.floor((cents * percent) / 100);
  switch (Number(amountType)) {
    case RegularPaymentType.FIXED_ACC_BALANCE:
      return above;
    case RegularPaymentType.FIXED_PERCENT_ACC_BALANCE:
      return share(above);
    case RegularPaymentType.AMOUNT_ACC_BALANCE:
    case RegularPaymentType.AMOUNT_OPENING_ACC_BALANCE:
      return share(balance);
    default:
      return sum;
  }
}
