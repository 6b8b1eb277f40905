/*
 * Keeps the contracts for regular payments and carries out those that are due. Each run is written
 * to the contract's history, whether the ledger accepts the transfer or refuses it, and the
 * contract then moves on to its next date.
 */
import dayjs, { Dayjs } from 'dayjs';

import { findNextPayment } from 'corvane/regular-payment/next-payment';
import type { RegularPaymentDto, RegularPaymentRunDto } from 'corvane/regular-payment/regular-payment.dto';
import { RegularPaymentType } from 'corvane/regular-payment/regular-payment.enums';
import { isBankingDay } from '../features/banks';
import { Bank } from '../frame/bank';
import { Refusal, refuse } from '../frame/feature';
import { ledgerOf, toCents } from '../ledger/ledger';
import { toText } from '../products/books';

export interface Contract {
  id: string;
  companyId: string;
  number: string;
  claim: RegularPaymentDto;
  openedAt: string;
  firstRun: string;
  nextRun: string;
  runs: RegularPaymentRunDto[];
}

export function getNextRun(bank: Bank, claim: RegularPaymentDto, from = dayjs()): Dayjs {
  // A claim for which no date can be found is refused.
  return findNextPayment(claim, (day) => isBankingDay(bank, day.toDate()), from) ?? refuse(400, 4001, 'Укажите, когда платить');
}

export function contractsOf(bank: Bank): Contract[] {
  return bank.keep('regular-payments', (): Contract[] => []).value;
}

export function runContracts(bank: Bank, now = dayjs()): void {
  for (const contract of contractsOf(bank)) {
    if (dayjs(contract.nextRun).isAfter(now)) continue;
    // The payment bears its planned date, but the next run is sought from the present moment.
    // After a long pause, several missed dates therefore lead to one payment and not to a series.
    pay(bank, contract, dayjs(contract.nextRun));
    contract.nextRun = getNextRun(bank, contract.claim, now).toISOString();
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
    // A refusal becomes part of the history. Any other error stops the whole round, with neither
    // this run recorded nor the next date moved.
    if (!(failure instanceof Refusal)) throw failure;
    run.declineInfo = failure.errorText;
  }
  // The newest run comes first. Declined runs count too, so the next run's id and transfer key are
  // new.
  contract.runs.unshift(run);
}

/**
 * With a balance of 1000.00, an amount of 300.00 and 10 percent, the cases give 700.00, 70.00 and
 * 100.00, and the default 300.00. Shares are rounded down to whole hundredths, and a balance below
 * the amount leaves nothing above it.
 */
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
