/*
 * Decides whether a claim to withdraw, deposit or exchange cash can be accepted. readClaim first
 * brings the differently named fields of the document types into one form, with sums in kopecks,
 * and checkClaim then runs the checks on it one after another, so the first broken rule determines
 * the message. Later checks build on earlier ones: the sum is known to be positive before
 * banknotes and purposes are added up, and the office is known to exist before its opening hours
 * are read. The balance comes last and matters only for money paid out today.
 */
import dayjs from 'dayjs';

import { AtmModel } from 'corvane/atm/atm.model';
import { CashOrderTypes } from 'corvane/claims/cash-order/data/cash-order-types.enum';
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import type { NominalDto } from 'corvane/claims/cash-order/data/nominal.model';
import type { CashPurposeRecord } from 'corvane/claims/cash-order/data/purpose.dto';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { contributionSymbols, withdrawalSymbols } from 'corvane/products/core/cash-symbols';
import { findAccount } from '../accounts/find-account';
import { offices, productOffices } from '../atms/office-directory';
import type { DocumentBody } from '../documents/document-kind';
import { findBranch, isBankingDay } from '../features/banks';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { ledgerOf, toCents } from '../ledger/ledger';
import { cashSymbols } from '../products/cash-symbols';
import { denominations } from './denominations';

const { announcement, electronicCheck, exchange, gettingCash } = CashTransactionsTypes;

/** From this sum on, a paper cheque can be ordered without choosing the banknotes. */
export const minPaperAmount = 500_000;
export const lastDay = 30;
/** The hour in Moscow: for later orders the cash isn't ready on the next day. */
const lastOrderHour = 16;
/** For these purposes the bank requires more details. */
export const clarifiedSymbols = ['14', '32', '42', '53'];

/** The common form of all claims about cash, whose fields have different names. */
interface CashClaim {
  kind: CashTransactionsTypes;
  cents: number;
  date: string;
  office: string;
  nominals: NominalDto[];
  isByNominals: boolean;
  /**
   * Undefined for paper orders and exchanges, which makes checkPurposes skip them. An empty list
   * isn't skipped: its sum of 0 can't equal a positive claim.
   */
  purposes?: CashPurposeRecord[];
  symbols: string[];
  person?: { name: unknown; document: unknown };
}

/**
 * Accepts one item, an array or nothing, and gives an array in each case: a single object becomes
 * a list of one, undefined an empty list.
 */
const list = <T>(items: unknown) => (items ? [items as T | T[]].flat() : []) as T[];

export function readClaim(type: DocumentTypes, body: DocumentBody): CashClaim {
  if (type === DocumentTypes.cash_order) {
    // An exchange has no amount field of its own here, so its sum is added up from the banknotes.
    // For a paper cheque, listing any banknotes at all makes it an order by banknotes.
    const isExchange = Number(body['cashOrderType']) === CashOrderTypes.exchange;
    const nominals = list<NominalDto>(body['cashOrderDenominations']);
    return {
      kind: isExchange ? exchange : gettingCash,
      cents: isExchange ? nominals.reduce((sum, { total }) => sum + toCents(total), 0) : toCents(body['amount'] as number),
      date: String(body['issueDate'] ?? ''),
      office: String(body['officeCode'] ?? ''),
      nominals,
      isByNominals: isExchange || nominals.length > 0,
      symbols: [],
    };
  }
  // Any type other than a cash order or a contribution is read as an electronic cheque, so a new
  // kind of claim needs its own branch.
  const isContribution = type === DocumentTypes.electronic_contribution_order;
  const nominals = list<NominalDto>(body['denominationItems']);
  return {
    kind: isContribution ? announcement : electronicCheck,
    cents: toCents(body['orderAmount'] as number),
    date: String(body['orderDate'] ?? ''),
    office: String(body['orderOffice'] ?? ''),
    nominals,
    isByNominals: Number(body['orderByDenomination']) === 1,
    purposes: list<CashPurposeRecord>(body[isContribution ? 'sourcesIncome' : 'withdrawalPurposes']),
    symbols: isContribution ? contributionSymbols : withdrawalSymbols,
    person: isContribution
      ? { name: body['contributorFullName'], document: body['contributorDulNum'] }
      : { name: body['recipientFullName'], document: body['recipientDocNum'] },
  };
}

/** Refuses claims that an office couldn't carry out. */
export function checkClaim(bank: Bank, companyId: string, type: DocumentTypes, body: DocumentBody): void {
  const account = findAccount(bank, bank.company(companyId)!, body['accId']);
  const claim = readClaim(type, body);
  const { cents, kind } = claim;
  if (account.currency !== 'RUB') refuse(400, 4003, 'Наличные выдаются и принимаются только в рублях');
  if (kind === electronicCheck && !isSet(account.hasElectronicCheckbook))
    refuse(400, 4003, 'К этому счёту не подключена услуга «Электронный чек»');
  if (cents <= 0) refuse(400, 4002, 'Укажите сумму');
  // Both sides are in kopecks: 500,000 roubles are 50,000,000. Exactly that sum passes, and a
  // smaller one does if banknotes are chosen.
  if (kind === gettingCash && !claim.isByNominals && cents < minPaperAmount * 100)
    refuse(400, 4002, 'Такую сумму выдают без предварительной заявки');
  checkNominals(claim);
  checkPurposes(claim);
  if (claim.person && !(claim.person.name && claim.person.document)) refuse(400, 4002, 'Укажите, кто придёт в банк');
  checkOffice(claim);
  checkDate(bank, claim);
  // For a later day the money is only needed at the counter.
  const isToday = dayjs(claim.date).isSame(getBankNow(), 'day');
  // Deposits and exchanges take nothing from the account, so its balance isn't checked for them.
  if (isToday && (kind === gettingCash || kind === electronicCheck)) ledgerOf(bank).check({ from: account.number, cents });
}

function checkNominals({ cents, isByNominals, nominals }: CashClaim): void {
  if (!isByNominals) return;
  for (const { count, denomination, total } of nominals) {
    // Comparing in kopecks lets the text '100' match the number 100.
    const isKnown = denominations.some((one) => toCents(one.denominations) === toCents(denomination));
    // Each row must add up by itself: three notes of 5,000 need a total of 15,000.
    if (!isKnown || Number(count) <= 0 || toCents(denomination) * Number(count) !== toCents(total))
      refuse(400, 4006, 'Проверьте номиналы: их количество и сумма не сходятся');
  }
  // A set drops repeated values, so a size smaller than the list reveals a denomination entered
  // twice.
  if (new Set(nominals.map(({ denomination }) => Number(denomination))).size < nominals.length)
    refuse(400, 4006, 'Один номинал не может использоваться более одного раза');
  if (nominals.reduce((sum, { total }) => sum + toCents(total), 0) !== cents) refuse(400, 4006, 'Сумма номиналов не равна сумме заявки');
}

function checkPurposes({ cents, purposes, symbols }: CashClaim): void {
  if (!purposes) return;
  for (const { cashSymbolId, clarification } of purposes) {
    // An unknown id gives an empty symbol, which the next line refuses unless it is listed as
    // permitted.
    const symbol = cashSymbols.find(({ id }) => Number(id) === Number(cashSymbolId))?.symbol ?? '';
    if (!symbols.includes(symbol)) refuse(400, 4007, 'Такой цели у заявки быть не может');
    if (clarifiedSymbols.includes(symbol) && !clarification?.trim()) refuse(400, 4007, 'Уточните цель');
  }
  if (purposes.reduce((sum, { amount }) => sum + toCents(amount), 0) !== cents) refuse(400, 4007, 'Сумма по целям не равна сумме заявки');
}

function checkOffice({ kind, office: code }: CashClaim): void {
  const office = offices.find(({ absCode }) => absCode === code);
  // Collects the services that this kind of claim needs; the office must offer all of them. If
  // none are listed for the kind, it is enough that the office exists.
  const wanted = productOffices.filter((one) => Number(one.code) === kind).flatMap(({ services }) => services ?? []);
  if (!office || !wanted.every((service) => office.services?.includes(service))) refuse(400, 4008, 'Этот офис не оказывает такую услугу');
}

/** Only an electronic cheque can be paid out on the same day; all other orders need preparation. */
function checkDate(bank: Bank, { date, isByNominals, kind, office }: CashClaim): void {
  const day = dayjs(date);
  const now = dayjs(getBankNow());
  const today = now.startOf('day');
  if (!date || !day.isValid() || !isBankingDay(bank, date, findBranch(office)?.areaCode)) refuse(400, 4009, 'В этот день офис не работает');
  // The hour is that of the bank's clock. A paper order placed on Monday at 15:59 can be for
  // Tuesday, one placed at 16:00 for Wednesday at the earliest.
  const isLate = kind === gettingCash && now.hour() >= lastOrderHour;
  // Choosing banknotes takes away the same-day option even from an electronic cheque. The earliest
  // day is counted in calendar days; whether the office works on it is checked separately above.
  const first = kind === electronicCheck && !isByNominals ? today : today.add(isLate ? 2 : 1, 'day');
  const isClosed = AtmModel.fromDto(offices.find(({ absCode }) => absCode === office) ?? {}).isOverForToday();
  if (day.isSame(today, 'day') && isClosed) refuse(400, 4009, 'Сегодня этот офис уже закрыт');
  if (day.isBefore(first, 'day')) refuse(400, 4009, `Выберите день не раньше ${first.format('DD.MM.YYYY')}`);
  if (day.isAfter(today.add(lastDay + 1, 'day'), 'day'))
    refuse(400, 4009, `Банк принимает такие заявки не больше чем на ${lastDay} дней вперёд`);
}
