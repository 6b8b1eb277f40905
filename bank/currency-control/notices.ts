/*
 * Puts bank-made notices into a company's documents: one kind for foreign money that reached a
 * transit account, the other for rubles from non-residents. registerNotices tells the document
 * engine which actions each kind offers. writeNotices derives transit notices from the ledger and
 * can be run again, because a notice remembers the key of its receipt. An order for the transit
 * account later refers to such a notice and ends it.
 */
import dayjs from 'dayjs';

import type { CurrencyNoticeDto } from 'corvane/currency-control/receipts/currency-notice.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { toBankDay } from '../documents/bank-day';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { ledgerOf } from '../ledger/ledger';
import { toText } from '../products/books';
import { currencyControlModule } from './claims';
import { contractsOf } from './contract-book';

const { receipt_non_residents, transfer_to_transit } = DocumentTypes;
/** The number of days in which the company must answer a notice. */
const daysToAnswer = 15;

/** The notices about money on transit accounts, and about rubles from non-residents. */
export function registerNotices(bank: Bank): void {
  const module = currencyControlModule;
  registerDocument(bank, { type: receipt_non_residents, module, describe: () => ({ actions: ['inq_curr', 'print'] }) });
  registerDocument(bank, {
    type: transfer_to_transit,
    module,
    // Writing off is offered only until the notice has ended, which happens when an order for its
    // money is carried out.
    describe: ({ status }) => ({
      actions: [...(status === DocumentStatuses.end ? [] : ['write_off']), 'inq_curr', 'inq_curr_from_type', 'print'],
    }),
  });
}

/** Writes a notice for each receipt, also for the money that was on the account at the start. */
export function writeNotices(bank: Bank, companyId: string): void {
  // The id must belong to a company the bank knows, as the result is used without a check.
  const company = bank.company(companyId)!;
  const books = documentsOf(bank);
  // Holds the ledger keys that already have a notice, so a second run adds notices just for new
  // receipts.
  const known = new Set(books.of(companyId, transfer_to_transit).map(({ body }) => body['ledgerKey']));
  for (const account of productBook(bank, company).accounts) {
    if (account.type !== AccountTypes.TRANSIT_CURRENCY) continue;
    // Only positive postings are money coming in; sales and transfers from the account are left
    // out.
    const credits = ledgerOf(bank)
      .postings({ account: account.number })
      .filter(({ cents }) => cents > 0)
      .map(({ bookedAt, cents, counterparty, documentNumber, key }) => ({
        key,
        cents,
        at: bookedAt,
        from: counterparty.name,
        number: documentNumber,
      }));
    // Money that was there at the start has no posting of its own, so it gets a key made from the
    // account number. That key stays the same between runs, while the date of three days ago would
    // not.
    const start = ledgerOf(bank).balanceBefore(account.number, '');
    if (start > 0)
      credits.unshift({
        key: `start-${account.number}`,
        cents: start,
        at: dayjs().subtract(3, 'day').toISOString(),
        from: '',
        number: '91877',
      });
    for (const { at, cents, from, key, number } of credits) {
      if (known.has(key)) continue;
      // Takes the first open contract that has a number and the account's currency. It is only a
      // proposal: with none found, the notice goes out without psNumber.
      const contract = contractsOf(bank, company).contracts.find(
        ({ currCode, dpNum, isOpened }) => isOpened && dpNum && currCode === account.currency,
      );
      // An empty document number becomes undefined, and an empty sender is replaced by the partner
      // of the proposed contract. The deadline counts from the booking: money booked on 10 March
      // must be answered for by 25 March.
      const body: CurrencyNoticeDto & { ledgerKey: string } = {
        ledgerKey: key,
        docNumber: number || undefined,
        docDate: toBankDay(at),
        receiptDate: toBankDay(at),
        currCode: account.currencyCode,
        amount: toText(cents),
        accNumber: account.number,
        corrName: from || contract?.corrName,
        psNumber: contract?.dpNum,
        answerUntil: dayjs(at).add(daysToAnswer, 'day').format('YYYY-MM-DD'),
      };
      books.add({ companyId, type: transfer_to_transit, body: { ...body }, createdBy: 'bank', status: DocumentStatuses.accept });
    }
  }
}

/** Receipts of rubles from abroad in the demo's past. */
export function recallReceipts(bank: Bank): BankDocument[] {
  // Here the offset counts backwards: day(6) is six days ago.
  const day = (offset: number) => dayjs().subtract(offset, 'day').format('YYYY-MM-DD');
  const receipts: CurrencyNoticeDto[] = [
    { docNumber: '4410', receiptDate: day(6), amount: '320000.00', corrName: 'BELARUS PACK OOO' },
    { docNumber: '318', receiptDate: day(19), amount: '78400.50', corrName: 'HALYK TRADE & LOGISTICS LLP' },
  ];
  // Nothing is looked up first, so each call adds both receipts again; it should run once per
  // bank.
  return receipts.map((receipt) =>
    documentsOf(bank).add({
      companyId: '1001',
      type: receipt_non_residents,
      body: { ...receipt, docDate: receipt.receiptDate, currCode: '643', currency: 'RUB' },
      createdBy: 'bank',
      status: DocumentStatuses.accept,
    }),
  );
}
