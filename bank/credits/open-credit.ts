import dayjs from 'dayjs';

import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import type { CreditDto, CreditInformationDto } from 'corvane/products/core/models/product.dto';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf } from '../ledger/ledger';
import { takeFee } from '../payments/fees';
import { createProduct, Entry, getNextId, toText } from '../products/books';
import { getTranches, keepInstallments, today } from './credit-book';
import { writeInstallments } from './installments';
import { bankOrder, lenderOf } from './lender';

export interface NewCredit {
  title: string;
  contractNum: string;
  cents: number;
  /** Percent per year. */
  rate: number;
  /** The fee that is taken in advance, in cents. */
  commission?: number;
  endDate: string;
  /** The number of the account that gets the money and repays it. */
  account: string;
  productCode: CreditProductCodesCorporate;
  documentId: string;
  documentNumber: string;
}

const loans = '45205';

/** Pays out the money and creates the schedule. The caller adds the credit to the company's products. */
export function openCredit(bank: Bank, company: Company, terms: NewCredit): Entry<CreditDto> & { creditInformation: CreditInformationDto } {
  const { account, cents, commission = 0, contractNum, documentId, documentNumber, endDate, productCode, rate, title } = terms;
  const openDate = today();
  const id = getNextCreditId(bank, company);
  const credit = {
    ...createProduct(company, id, title, 'RUB', cents, loans),
    productCode,
    contractId: `C${id}`,
    openDate,
    beginDate: openDate,
    endDate,
    interestRate: rate,
    creditInformation: {
      contractNum,
      amount: toText(cents),
      originalAmount: toText(cents),
      creditPercent: rate,
      openDate,
      endDate,
      repaymentAccount: account,
    },
  };
  // Counted back from the last day. Nothing is due in the first two weeks.
  const firstDay = dayjs(openDate).add(14, 'day').format('YYYY-MM-DD');
  const schedule = { openDate: firstDay, endDate, payDay: endDate, original: cents, debt: cents, overdue: 0, rate };
  keepInstallments(bank, credit, writeInstallments(schedule, openDate));
  const purpose = `Комиссия за открытие ссудного счёта по договору ${contractNum}`;
  takeFee(bank, { id: documentId, number: documentNumber }, account, commission, purpose);
  ledgerOf(bank).transfer({
    ...bankOrder,
    documentNumber,
    documentId,
    key: `credit-${documentId}`,
    from: lenderOf(credit),
    to: account,
    cents,
    purpose: `Выдача кредита по договору ${contractNum}`,
  });
  return credit;
}

/** One percent of the credit, but never less than ten thousand rubles. */
export const getCommission = (cents: number) => Math.max(10_000_00, Math.round(cents / 100));

/** Also counts the ids of tranches, which the product lists don't contain. */
function getNextCreditId(bank: Bank, company: Company): string {
  const book = productBook(bank, company);
  const tranches = book.creditLines.flatMap(getTranches).map(({ id }) => Number(id) + 1);
  return String(Math.max(Number(getNextId(book)), ...tranches));
}
