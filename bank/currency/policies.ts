/*
 * Keeps one insurance policy per company and matches exchange orders against it. readPolicy serves
 * a number as typed by a user, while findPolicy takes an order and compares its currencies and
 * both amounts with the policy. Both look at usedBy, which ties a policy to the document that has
 * used it.
 */
import dayjs from 'dayjs';

import type { ExchangeOrderDto } from 'corvane/currency-exchange/orders/exchange-order.dto';
import type { CurrencyRateFromPolicyDto } from 'corvane/currency-exchange/orders/policy-rate';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { toCents } from '../ledger/ledger';

interface Policy extends CurrencyRateFromPolicyDto {
  number: string;
  companyId: string;
  usedBy?: string;
}

/** Life insurance policies with fixed terms for an exchange. */
export function policiesOf(bank: Bank): Policy[] {
  // The amounts must agree with the rate, as an order is compared with both: 5000.00 * 79.5 =
  // 397500.00.
  return bank.keep('currency-policies', (): Policy[] =>
    bank.companies.map(({ id, shortName }) => ({
      number: `ISJ-${id}`,
      companyId: id,
      clientName: shortName,
      sellCurrency: 'RUB',
      buyCurrency: 'USD',
      amountCurrency: 'USD',
      amount: '5000.00',
      exchangeRate: '79.5',
      calculatedAmount: '397500.00',
      orderValidity: dayjs().add(14, 'day').format('YYYY-MM-DD'),
    })),
  ).value;
}

export function readPolicy(bank: Bank, companyId: string, number?: string): Policy {
  // Spaces around the number and lower case are forgiven: " isj-7 " finds ISJ-7.
  const policy = policiesOf(bank).find((one) => one.companyId === companyId && one.number === number?.trim().toUpperCase());
  if (!policy) refuse(404, 4042, 'Полис с таким номером не найден');
  if (policy.usedBy) refuse(409, 4093, 'Обмен по этому полису уже состоялся');
  return policy;
}

/** Finds the order's policy and refuses the order if its terms differ. */
export function findPolicy(bank: Bank, companyId: string, order: ExchangeOrderDto, documentId?: string): Policy {
  const policy = policiesOf(bank).find((one) => one.companyId === companyId && one.number === order.policyNumber);
  // A document that already holds the policy may be checked again; one held by another document is
  // refused through readPolicy.
  if (!policy || (policy.usedBy && policy.usedBy !== documentId)) return readPolicy(bank, companyId, order.policyNumber);
  // Amounts are compared in hundredths, so the way they are written doesn't matter.
  const isSame =
    policy.sellCurrency === order.debitAccCurrIso &&
    policy.buyCurrency === order.creditAccCurrIso &&
    toCents(policy.amount) === toCents(order.amountCredit) &&
    toCents(policy.calculatedAmount) === toCents(order.amountDebit);
  return isSame ? policy : refuse(400, 4002, 'Условия поручения не совпадают с полисом');
}
