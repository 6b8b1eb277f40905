/*
 * Keeps a company's list of counterparties and answers questions about other companies. Reading,
 * paging and editing go through the contragentBook of the current company, and toDto shapes its
 * entries for the client. Suggestions, ratings and the reliability check read companyRegistry
 * instead, which is the same for all companies. The most used counterparties are worked out from
 * the ledger on each request, so nothing has to be kept in step with new payments.
 */
import type { ContragentPageDto, ContragentPageOptions, ContragentSuggestionDto } from 'corvane/contragent/contragent-page.dto';
import type { ContragentDto, CorrDirectionDto } from 'corvane/contragent/contragent.dto';
import { ConturFocusModes } from 'corvane/contragent/contur-focus-modes.enum';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';
import type { ContragentRatingDto } from 'corvane/contragent/rating/contragent-rating.dto';
import { assertArray } from 'corvane/core/utils/array.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { ownBics } from '../contragents/bank-directory';
import { companyRegistry, getFullName, getShortName, RegisteredCompany } from '../contragents/company-registry';
import { contragentBook, toDto } from '../contragents/contragent-book';
import { feature, refuse } from '../frame/feature';
import { readFilter } from '../frame/filter-expression';
import { ledgerOf } from '../ledger/ledger';

/**
 * The flag travels inside the record but isn't part of it: it only chooses between adding accounts
 * and saving the whole entry.
 */
type EditBody = ContragentDto & { isAddAccount?: boolean };

const topCount = 10;
/** The subscription for checks of counterparties, by company. */
const focusModes: Partial<Record<string, ConturFocusModes>> = { '1001': ConturFocusModes.paid, '2001': ConturFocusModes.demo };
/**
 * The field names passed to readFilter along with the client's filter expression.
 */
const filterFields = ['id', 'fullname', 'inn', 'kpp', 'corrType'];

/** The directory of a company's counterparties, and the bank's data about other companies. */
export default feature('contragents', ({ app, bank, at }) => {
  const endPoints = ContragentModuleOptions.Instance.EndPoints;

  app.get(at(endPoints.GetContragent), ({ company }) => ({ clientCorr: contragentBook(bank, company).listed.map(toDto) }));

  app.get(at(endPoints.GetTopContragent), ({ company }) => {
    // Negative amounts are money going out. One account number is kept per posting, repeats
    // included, because the repeats are what gets counted.
    const paid = ledgerOf(bank)
      .postings({ companyId: company.id })
      .filter(({ cents }) => cents < 0)
      .map(({ counterparty }) => counterparty.account);
    // Payments to all accounts of an entry add up: three to one account and two to another give 5.
    const counted = contragentBook(bank, company).listed.map((entry) => ({
      entry,
      count: paid.filter((number) => entry.accList.some(({ accNumber }) => accNumber === number)).length,
    }));
    // Entries that were never paid are left out, so the list can be shorter than topCount or
    // empty. Equal counts keep the order of the book.
    const top = counted.filter(({ count }) => count).sort((one, other) => other.count - one.count);
    return { clientCorr: top.slice(0, topCount).map(({ entry }) => toDto(entry)) };
  });

  app.post<{ Body: ContragentPageOptions }>(at(endPoints.GetPageableContragent), ({ body, company }): ContragentPageDto => {
    const { filter, page = { number: 0, size: 50 }, sorting = [] } = body ?? {};
    const isWanted = readFilter(filter?.additional, filterFields);
    // The filter returns a new array, so the sorting and reversing below don't disturb the book's
    // own order.
    const found = contragentBook(bank, company).listed.filter((entry) => isWanted({ ...entry }));
    // Only the full name can be sorted by; one other field among the sortings refuses the whole
    // request.
    if (sorting.some(({ field }) => field !== 'fullname')) refuse(400, 4000, 'Сортировка невозможна');
    if (sorting.length) found.sort((one, other) => one.fullname.localeCompare(other.fullname, 'ru'));
    // Only the first sorting sets the direction. Without any sorting the book's order stays.
    if (sorting[0]?.direction === 'desc') found.reverse();
    // Pages count from zero: number 2 with size 50 starts at 100 and returns entries 100 to 149.
    // The total is taken before the cut, so it covers all the entries found.
    const start = page.number * page.size;
    return { list: found.slice(start, start + page.size).map(toDto), page: { ...page, total: found.length } };
  });

  app.post<{ Body: EditBody }>(at(endPoints.EditContragent), ({ body, company }) => {
    // Those who only approve documents for this company can read its counterparties but not change
    // them.
    if (company.awaitingApproval) refuse(403, 4032, 'Вы только согласуете документы этой компании');
    // isAddAccount is taken out here so that it isn't saved with the record.
    const { isAddAccount, ...record } = body ?? {};
    const book = contragentBook(bank, company);
    const saved = isAddAccount ? book.addAccounts(record.id, assertArray<CorrDirectionDto>(record.accList)) : book.save(record);
    // Both methods of the book return a string when they reject the data, and that string is the
    // text for the user. Otherwise the saved entry comes back and its id is sent.
    return typeof saved === 'string' ? { errorCode: 4221, errorText: saved } : { id: saved.id };
  });

  app.get<{ Params: { bik: string } }>(`${at(endPoints.GetContragentIsBranchBIK)}/:bik`, ({ params }) => ({
    isBranch: ownBics.includes(params.bik),
  }));

  app.post<{ Body: { query?: string; count?: number } }>(at(endPoints.GetContragentFromDaData), ({ body }) => {
    const wanted = normalizeQuery(body?.query);
    // A name matches anywhere in the short form, an INN only from its first digit.
    const found = companyRegistry.filter((one) => normalizeQuery(getShortName(one)).includes(wanted) || one.inn.startsWith(wanted));
    return { suggestions: found.slice(0, body?.count ?? 10).map(toSuggestion) };
  });

  // An answer without requisites means that no such company was found.
  app.get<{ Querystring: { inn?: string } }>(at(endPoints.GetContragentFocusRating), ({ query }): ContragentRatingDto => {
    const found = companyRegistry.find(({ inn }) => inn === query.inn);
    if (!found) return {};
    // Lets a failing check be shown for chosen companies: their entry in the registry produces a
    // 502 instead of a rating.
    if (found.isCheckBroken) refuse(502, 5020, 'Сервис проверки контрагентов не отвечает');
    const { inn, kpp, level } = found;
    return { Rating: { Type: level }, Requisites: { Inn: inn, Kpp: kpp, Name: { Short: getShortName(found), Full: getFullName(found) } } };
  });
  app.get(at(endPoints.GetContragentFocusMode), ({ company }) => ({ mode: focusModes[company.id] ?? ConturFocusModes.free }));

  /** Returns true for a reliable payee. */
  app.post<{ Body: { inn?: string } }>(at(endPoints.GetContragentRating), ({ body }, reply) => {
    if (!body?.inn) refuse(400, 4000, 'Укажите ИНН');
    // Only a company marked isDistrusted gives false; an INN that isn't in the registry gives
    // true.
    const isTrusted = !companyRegistry.find(({ inn }) => inn === body.inn)?.isDistrusted;
    // The body is the bare word true or false, sent as a string and labelled as JSON.
    return reply.type('application/json').send(String(isTrusted));
  });
});

/**
 * An empty kpp is sent as null, and hid is made from the INN, so it stays the same between
 * requests.
 */
function toSuggestion(company: RegisteredCompany): ContragentSuggestionDto {
  const { inn, kpp, form } = company;
  const name = { short_with_opf: getShortName(company), full_with_opf: getFullName(company) };
  return { data: { hid: `hid-${inn}`, inn, kpp: kpp || null, opf: { short: form }, name } };
}
