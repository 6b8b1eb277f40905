/*
 * Keeps a list of tax charges for the bank's companies and compares payment orders with them. An
 * order leads to its charge by company and UIN; the charge is then turned into an order itself, so
 * that both sides can be compared field by field under the same names. The result carries the
 * register's values, a mark for each compared field and one overall status.
 */
import dayjs from 'dayjs';

import { ChargeDto, toPaymentOrder } from 'corvane/payment-order/charge';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import type { GisGmpCheckDto } from 'corvane/payment-order/reconciliation/gis-gmp-check';
import { Bank } from '../frame/bank';
import { toCents } from '../ledger/ledger';

interface Charge extends ChargeDto {
  companyId: string;
  /** The id of the payment that has paid the charge. */
  paidBy?: string;
}

const taxOffice = {
  payeeName: 'Казначейство России (ФНС России)',
  payeeInn: '7727406020',
  payeeKpp: '770801001',
  payeeAccount: '03100643000000018500',
  payeeBik: '017003983',
};

/** The companies' debts in the state's payment system. */
export function chargesOf(bank: Bank): Charge[] {
  // Each company gets two charges, with its own id as the prefix: company 1001 gets 100101 and
  // 100102. The UINs, however, are the same for all companies.
  return bank.keep('charges', () => {
    const year = dayjs().year();
    // Spread before a charge's own fields, so a charge can replace a value, as the second one does
    // with its ground.
    const profitTax = { kbkCode: '18210101011011000110', oktmo: '45374000', stat1256: '01', ground: 'ТП' };
    return bank.companies.flatMap(({ id }): Charge[] => [
      {
        ...taxOffice,
        ...profitTax,
        id: `${id}01`,
        companyId: id,
        uin: '18200000000000000012',
        amount: '18400.00',
        purpose: `Налог на прибыль организаций за ноябрь ${year} года`,
        taxPeriod: `МС.11.${year}`,
        taxDocNumber: '0',
        taxDocDate: '0',
      },
      {
        ...taxOffice,
        ...profitTax,
        id: `${id}02`,
        companyId: id,
        uin: '18200000000000000028',
        amount: '7215.00',
        purpose: 'Пени по налогу на прибыль организаций',
        ground: 'ЗД',
        taxPeriod: '0',
        taxDocNumber: '0',
        taxDocDate: '0',
      },
    ]);
  }).value;
}

/** The compared fields: their names in the register, and those in the order. */
const compared = {
  payeeInn: 'corrInn',
  payeeKpp: 'corrKpp',
  payeeAccount: 'corrAccNumber',
  payeeBik: 'corrBankBik',
  kbk: 'kbk',
  oktmo: 'okato',
  ground: 'ground',
  taxPeriod: 'tax1',
  taxPeriodNumber: 'tax2',
  taxPeriodYear: 'tax3',
  taxDocNumber: 'taxdocnum',
  taxDocDate: 'taxdocdate',
} satisfies Record<string, keyof PaymentOrderDto>;

export function findCharge(bank: Bank, companyId: string, { uin }: PaymentOrderDto): Charge | undefined {
  // The company has to match too, as the UIN alone would find the charge of the first company in
  // the list. A charge that is already paid is also found.
  return chargesOf(bank).find((charge) => charge.companyId === companyId && charge.uin === uin);
}

/** Without the number of a charge there is nothing to compare. */
export function compareWithCharge(bank: Bank, companyId: string, order: PaymentOrderDto): GisGmpCheckDto {
  // An empty result differs from the status below: here nothing was asked, there the UIN is
  // unknown for this company.
  if (!order.uin || order.uin === '0') return {};
  const charge = findCharge(bank, companyId, order);
  if (!charge) return { gisGmpStatus: GisGmpStatuses.no_gis_gmp_answer };

  const owed = toPaymentOrder(charge);
  // Null and undefined become empty text on both sides, so a missing KPP equals an empty one.
  // Everything else must match to the character.
  const entries = Object.entries(compared).map(([name, field]) => ({
    name,
    value: String(owed[field] ?? ''),
    isDifferent: String(owed[field] ?? '') !== String(order[field] ?? ''),
  }));
  // The sum isn't among the compared fields: it is compared as a number of hundredths and not as
  // text.
  const isOtherSum = toCents(charge.amount) !== toCents(order.amount);
  const isDifferent = isOtherSum || entries.some((entry) => entry.isDifferent);
  // The marks are the texts 0 and 1. Each compared field adds a pair, such as payeeInn with the
  // register's value and payeeInnDiffers.
  return {
    gisGmpStatus: isDifferent ? GisGmpStatuses.details_didnt_match : GisGmpStatuses.details_matched,
    uin: charge.uin,
    // Names and purposes are free text, so they never count as different.
    payeeName: charge.payeeName,
    payeeNameDiffers: '0',
    payeeCorrAccountDiffers: '0',
    purpose: charge.purpose,
    purposeDiffers: '0',
    amount: charge.amount,
    amountDiffers: isOtherSum ? '1' : '0',
    ...Object.fromEntries(
      entries.flatMap(({ name, value, isDifferent: differs }) => [
        [name, value],
        [`${name}Differs`, differs ? '1' : '0'],
      ]),
    ),
  };
}
