/*
 * Prepares documents that are saved but not signed yet, for cases in which the signature comes
 * later than the data. Each entry of `waiting` has a title, a type, a function that writes the
 * fields and sometimes an event at the bank. `letWait` saves them all, lets the events happen and
 * returns the documents with their titles. The entries share the bank's seeded products, so an
 * event of one can affect another.
 */
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { isBankingDay } from '../bank/features/banks';
import { productBook } from '../bank/features/products';
import type { Bank } from '../bank/frame/bank';
import { findCode, markPaid } from '../bank/sbp-b2b/payment-codes';
import { connectionOf } from '../bank/sbp-b2b/sbp-connections';
import { beginPayment, completeTransfer } from '../bank/sbp-b2b/transfers';
import { companyId, Fields } from './stored-documents';

const {
  card_block_request,
  card_limit_change_request,
  credit_prior_repayment,
  early_deposit_return,
  outgoing_sbp_transfers_b2b,
  payment_link_request,
  request_open_contr,
} = DocumentTypes;

/** A claim or transfer that can't be opened in its form again, so it isn't among the stored documents. */
interface Waiting {
  type: DocumentTypes;
  /**
   * Returns the fields to be saved, but may act at the bank first: the entries for QR codes begin
   * a transfer here.
   */
  write(bank: Bank): Fields;
  /** What happens at the bank before the signature. */
  meanwhile?(bank: Bank): void;
}

const accId = '1001001';
const booksOf = (bank: Bank) => productBook(bank, bank.company(companyId)!);
const save = (bank: Bank, type: DocumentTypes, body: Fields) => documentsOf(bank).save(companyId, 'demo', type, body);

/** The first banking day after a number of days. */
function findDay(bank: Bank, days: number): string {
  // Tries the following day until one is a banking day. If the third day is a Saturday on which
  // the bank is closed, and so is Sunday, the result is the fifth.
  const day = dayjs().add(days, 'day').format('YYYY-MM-DD');
  return isBankingDay(bank, day) ? day : findDay(bank, days + 1);
}

function payCode(bank: Bank, qrcRef: string): Fields {
  const { rcvQrcType: qrcType } = findCode(bank, qrcRef).info;
  // The payment has to begin first, because completing it needs the reference that this call
  // returns.
  const internalTxRef = beginPayment(bank, companyId, qrcRef);
  return { ...completeTransfer(bank, { accId, amount: 4850, description: 'Заказ № 4815', internalTxRef, qrcRef, qrcType }, companyId) };
}

/** Issues a code that can be paid within an hour. */
function issueCode(bank: Bank): string {
  const [{ merchantRef }] = connectionOf(bank, companyId).merchants;
  const request = save(bank, payment_link_request, { accId, amount: 4850, linkLifeTime: 60, linkType: '1', merchantRef });
  // The code is read from the request's body after signing and sending, so both steps must come
  // before the return.
  documentsOf(bank).sign(request, { login: 'demo', means: 'SMS' });
  documentsOf(bank).send(request, 'demo');
  return String(request.body['qrcId']);
}

const waiting: Record<string, Waiting> = {
  'a deposit': {
    type: request_open_contr,
    write: (bank) => ({ progContrId: 102, amount: 100_000, endDate: findDay(bank, 100), accId, endAccId: accId }),
  },
  'the early return of a deposit': {
    type: early_deposit_return,
    write: (bank) => ({ accNumber: booksOf(bank).deposits[0].number, endAccId: accId }),
  },
  'the repayment of a whole credit': {
    type: credit_prior_repayment,
    write: (bank) => ({
      accountId: accId,
      creditDocId: booksOf(bank).credits[0].id,
      repaymentDate: findDay(bank, 3),
      repaymentType: 'FULL',
    }),
  },
  'the repayment of a part of a credit': {
    type: credit_prior_repayment,
    // Unlike the whole repayment, a part needs an amount and the choice of what changes in the
    // schedule.
    write: (bank) => ({
      ...{ accountId: accId, creditDocId: booksOf(bank).credits[0].id, repaymentDate: findDay(bank, 3), repaymentType: 'PARTIAL' },
      ...{ amount: 100_000, changeSchedule: 'TERM' },
    }),
  },
  'a payment by a QR code that lives for an hour': {
    type: outgoing_sbp_transfers_b2b,
    write: (bank) => payCode(bank, issueCode(bank)),
  },
  'a payment by a QR code that somebody else pays': {
    type: outgoing_sbp_transfers_b2b,
    write: (bank) => payCode(bank, 'AD100010001'),
    meanwhile: (bank) => markPaid(bank, findCode(bank, 'AD100010001')),
  },
  'new limits for a card that somebody else blocks': {
    type: card_limit_change_request,
    // Has no event of its own: it uses the same card as the next entry, whose event blocks it.
    write: (bank) => ({ accId: booksOf(bank).cards[0].id, limitType: 1, maxAmountDay: 10_000 }),
  },
  'a block of a card that somebody else blocks': {
    type: card_block_request,
    write: (bank) => ({ accId: booksOf(bank).cards[0].id, blockAction: '0', blockReason: '1' }),
    meanwhile: (bank) => (booksOf(bank).cards[0].status = ProductStatusType.SOFTBLOCK),
  },
};

/** Saves the documents with their titles, and lets happen what happens before they are signed. */
export function letWait(bank: Bank): (readonly [string, BankDocument])[] {
  // Everything is written before the first event. Were both done in one pass, an entry could find
  // its card blocked or its code paid by an earlier one while still writing its fields.
  const documents = Object.entries(waiting).map(([title, { type, write }]) => [title, save(bank, type, write(bank))] as const);
  for (const { meanwhile } of Object.values(waiting)) meanwhile?.(bank);
  return documents;
}
