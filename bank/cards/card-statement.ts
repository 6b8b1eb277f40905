/*
 * Turns an account's statement into that of a single card by replacing its lines, turnovers and
 * counts. The card is searched for among the given companies, its operations are cut to the
 * statement's period and converted to statement lines, and the totals are computed from those
 * lines. Everything else is copied from the statement passed in, which isn't changed itself.
 */
import dayjs from 'dayjs';

import type { StatementDto } from 'corvane/history/data/statement.dto';
import type { StatementLineDto } from 'corvane/history/data/transaction.dto';
import { noNote } from 'corvane/products/cards/operations/card-operation.dto';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import { Card } from './card-book';
import { operationsOf } from './card-operations';

/** Leaves only the operations of one card in an account's statement. The balances remain those of the account. */
export function narrowToCard(bank: Bank, companies: Company[], statement: StatementDto, cardId: string): StatementDto {
  // The card must also belong to the statement's account; otherwise operations of one account
  // would appear under the balances of another.
  const isOwn = (card: Card) => card.id === cardId && String(card.accountId) === statement.acc_id;
  const found = companies.flatMap((company) => {
    const card = productBook(bank, company).cards.find(isOwn);
    return card ? { card, company } : [];
  });
  const [{ card, company }] = found.length ? found : refuse(404, 4040, 'Карта не найдена');
  // The end is compared by whole days, so operations made during the last day stay in.
  const lines = operationsOf(bank, company, card)
    .filter(
      ({ dtime }) => !dayjs(dtime).isBefore(statement.head_stmnt_date_from) && !dayjs(dtime).isAfter(statement.head_stmnt_date_to, 'day'),
    )
    .map(({ direction, docRef, dtime, merchant, note, purpose, summaDoc }): StatementLineDto => ({
      id: docRef,
      amount: summaDoc ?? 0,
      line_is_debet: direction === 'C' ? 0 : 1,
      curr_code_iso: 'RUB',
      line_description: purpose ?? (note === noNote ? 'Оплата товаров и услуг' : note),
      doc_date: dtime,
      doc_number: docRef,
      corr_fullname: merchant,
    }));
  // The order matters: 0 marks money received and 1 money spent.
  const [received, spent] = [0, 1].map((isDebit) => lines.filter((line) => line.line_is_debet === isDebit));
  // Adding in cents avoids the rounding errors of fractions.
  const sum = (some: StatementLineDto[]) => toText(some.reduce((total, { amount }) => total + toCents(amount), 0));
  return {
    ...statement,
    head_credit_turnover: sum(received),
    head_debet_turnover: sum(spent),
    lines_count_credit: received.length,
    lines_count_debet: spent.length,
    lines,
  };
}
