/*
 * Turns the ledger's postings into what the app shows of an account: a statement with turnovers
 * and daily balances, or a single line prepared for a new payment. Nothing is stored; the figures
 * are worked out anew from the postings on each call. The sign of `cents` decides the direction
 * throughout, while the amounts of a statement's lines and turnovers are shown without it.
 */
import dayjs from 'dayjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { Constants } from 'corvane/core/utils/constants';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DayBalanceDto, StatementDto } from 'corvane/history/data/statement.dto';
import type { SingleLineDto, StatementLineDto } from 'corvane/history/data/transaction.dto';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import type { Ledger, Posting } from '../ledger/ledger';
import { Entry, toText } from '../products/books';

/**
 * An account's statement for a period. Its lines lead from the opening balance to the closing one, and contain the id of their document if
 * there is one.
 */
export function createStatement(
  ledger: Ledger,
  { currency = '', id, number }: Pick<Entry<AccountDto>, 'currency' | 'id' | 'number'>,
  [from, to]: [string, string],
  findDocument: (line: Posting) => string | undefined,
): StatementDto {
  // The period runs from the start of the first day up to, but not including, the start of the day
  // after the last, so equal dates cover one full day. Both limits are ISO strings in UTC like
  // `bookedAt`, which is why comparing them as text gives the order in time.
  const [begin, end] = [dayjs(from).startOf('day').toISOString(), dayjs(to).add(1, 'day').startOf('day').toISOString()];
  const lines = ledger.postings({ account: number }).filter(({ bookedAt }) => bookedAt >= begin && bookedAt < end);
  const received = lines.filter(({ cents }) => cents > 0);
  const spent = lines.filter(({ cents }) => cents < 0);
  const sum = (postings: Posting[]) => postings.reduce((total, { cents }) => total + Math.abs(cents), 0);
  // Calculated back from today's balance, so later lines count too. With 1000 now, +300 and -100
  // in the period and +50 after it, the opening is 750 and the closing 950. It must use the same
  // `begin` as the lines, or the two wouldn't add up.
  const opening = ledger.balanceBefore(number, begin);
  return {
    id: `${id}-${from}-${to}`,
    acc_id: id,
    head_account_number: number,
    head_curr_code: Constants.BaseCode[currency] ?? currency,
    head_stmnt_date_from: from,
    head_stmnt_date_to: to,
    head_opening_balance: toText(opening),
    head_credit_turnover: toText(sum(received)),
    head_debet_turnover: toText(sum(spent)),
    head_closing_balance: toText(opening + sum(received) - sum(spent)),
    lines_count_credit: received.length,
    lines_count_debet: spent.length,
    lines: lines.map((line) => toLine(line, findDocument(line))),
    balances: getBalances(opening, lines),
  };
}

/** The lines are in the order in which they were booked. */
function getBalances(opening: number, lines: Posting[]): DayBalanceDto[] {
  let balance = opening;
  // A later line of the same day overwrites the earlier value, so the balance at the day's end
  // remains: from 100, +50 and -20 leave 130. Days without lines are missing.
  const days = new Map(lines.map(({ bookedAt, cents }) => [dayjs(bookedAt).format('YYYY-MM-DD'), (balance += cents)]));
  return [...days].map(([date, cents]) => ({ date, balance: toText(cents) }));
}

function toLine(
  { bookedAt, cents, counterparty, currency, documentNumber, id, kind, owner, purpose }: Posting,
  documentId?: string,
): StatementLineDto {
  return {
    id,
    amount: toText(Math.abs(cents)),
    line_is_debet: cents < 0 ? 1 : 0,
    curr_code_iso: currency,
    line_description: purpose,
    doc_date: bookedAt,
    doc_number: documentNumber,
    ext_doc_id: documentId,
    line_value_date: bookedAt,
    line_operation_kind: kind,
    corr_acc_number: counterparty.account,
    corr_bank_corr_account: counterparty.correspondentAccount,
    corr_bank_bik: counterparty.bic,
    corr_bank_name: counterparty.bankName,
    corr_bank_place: counterparty.bankPlace,
    corr_inn: counterparty.inn,
    corr_kpp: counterparty.kpp,
    corr_fullname: counterparty.name,
    acc_number: owner.account,
    bank_corr_account: owner.correspondentAccount,
    bank_bik: owner.bic,
    bank_name: owner.bankName,
    bank_place: owner.bankPlace,
    inn: owner.inn,
    kpp: owner.kpp,
    fullname: owner.name,
  };
}

/** A single line, in a form from which a payment can be made: back to the sender of a receipt, or again to the same payee. */
export function describeLine(
  { bookedAt, cents, counterparty, currency, documentNumber, owner, purpose }: Posting,
  account?: Entry<AccountDto>,
) {
  // `owner` is the side of the account itself and `counterparty` the other one, whichever way the
  // money went. So the same fields serve a refund and a repeated payment. `amountAll` keeps the
  // sign, unlike `amount` below.
  const line: SingleLineDto = {
    amountAll: toText(cents),
    corrType: ContragentTypes[getKind(counterparty.inn, counterparty.account)],
    currCodeIso: currency,
    description: purpose,
    docDate: bookedAt,
    docNumber: documentNumber,
    opertype: '01',
    corrAccNumber: counterparty.account,
    corrBankCorrAccount: counterparty.correspondentAccount,
    corrBankBik: counterparty.bic,
    corrBankName: counterparty.bankName,
    corrBankPlace: counterparty.bankPlace,
    corrInn: counterparty.inn,
    corrKpp: counterparty.kpp,
    corrFullname: counterparty.name,
    accNumber: owner.account,
    bankCorrAccount: owner.correspondentAccount,
    bankBik: owner.bic,
    bankName: owner.bankName,
    bankPlace: owner.bankPlace,
    inn: owner.inn,
    kpp: owner.kpp,
    fullname: owner.name,
  };
  const payment: Partial<PaymentOrderDto> = {
    docModule: DocumentModules.rozuvoz,
    docType: DocumentTypes.doc_platpor,
    accId: account?.id,
    amount: toText(Math.abs(cents)),
  };
  return { ...line, ...payment };
}

function getKind(inn = '', account: string): ContragentTypes {
  // The account is tested first, as a private person's inn has 12 digits too and would otherwise
  // count as IP. A missing inn gives UL.
  if (account.startsWith('40817')) return ContragentTypes.FL;
  return inn.length === 12 ? ContragentTypes.IP : ContragentTypes.UL;
}
