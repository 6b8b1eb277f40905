/*
 * Handles claims to connect, change or disconnect statements sent by e-mail, and lists the
 * resulting statements. Each claim is checked when it is entered and again at sending; after
 * sending it adds, updates or removes an entry in the kept book. An entry holds the settings of
 * its latest claim, from which the list route builds its DTOs. Statements are identified by a
 * reference that later claims name in requestIdToChange.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import type { RegularStatementClaimDto, RegularStatementDto } from 'corvane/statement/regular/history-regular-statement.model';
import { HistoryRegularStatementPeriod, RegularStatementRequestType } from 'corvane/statement/regular/regular-statement.enums';
import type { TimeIntervalDto } from 'corvane/statement/regular/history-regular-statement-form-modal.view-model';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';
import { BankDocument, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { takePage } from '../statements/take-page';
import { productBook } from './products';

/** A regular statement, with the settings of the last claim about it. */
interface RegularStatement {
  ref: string;
  companyId: string;
  openedAt: string;
  number: string;
  claimedAt: string;
  settings: RegularStatementClaimDto;
}

/**
 * The ids follow the position and start at 1, so 08:00 - 10:00 is 1 and 17:00 - 20:00 is 4.
 * Reordering the names would change the meaning of the ids already stored in settings.
 */
const times: TimeIntervalDto[] = ['08:00 - 10:00', '10:00 - 13:00', '13:00 - 17:00', '17:00 - 20:00'].map((name, index) => ({
  id: index + 1,
  name,
}));

/** Statements that the bank sends regularly by e-mail. New settings apply as soon as the signed claim has been received. */
export default feature('regular-statements', ({ app, bank, at }) => {
  // The counter is raised before use, so the first new reference is RS301. It is kept apart from
  // the list, so removing a statement doesn't free its number.
  const book = bank.keep('regular-statements', () => ({ list: [] as RegularStatement[], lastRef: 300 }));
  const accountOf = (companyId: string, id?: string) => productBook(bank, bank.company(companyId)!).accounts.find((one) => one.id === id);
  const settingsOf = ({ body }: BankDocument) => body as RegularStatementClaimDto;

  // The reference must belong to the given company; one of another company is refused as not
  // found.
  function findClaimed(companyId: string, { requestIdToChange }: RegularStatementClaimDto): RegularStatement {
    const known = book.value.list.find(({ companyId: owner, ref }) => owner === companyId && ref === requestIdToChange);
    return known ?? refuse(404, 4040, 'Регулярная выписка не найдена');
  }

  function check(claim: RegularStatementClaimDto, companyId: string): void {
    const { accId, emails = '', format, periodType, requestType, timeIntervalId, unloadType } = claim;
    const isKnown = <T>(list: object, value?: T) => Object.values(list).includes(value);
    if (!isKnown(RegularStatementRequestType, requestType)) refuse(400, 4000, 'Неверный вид заявления');
    // Changing and disconnecting need an existing statement, while connecting ignores
    // requestIdToChange.
    if (requestType !== RegularStatementRequestType.connect) findClaimed(companyId, claim);
    // A disconnection needs no account, format or schedule, so the remaining checks are skipped.
    if (requestType === RegularStatementRequestType.disconnect) return;
    if (!accountOf(companyId, accId)) refuse(403, 4031, 'Это не ваш счёт');
    if (!isKnown(PrintTypes, format) || !isKnown(AccountNumberHistoryPrintMode, unloadType)) refuse(400, 4002, 'Выберите формат выписки');
    if (!isKnown(HistoryRegularStatementPeriod, periodType)) refuse(400, 4002, 'Выберите периодичность');
    // The id is converted to a number, so the text 2 and the number 2 select the same interval.
    if (!times.some(({ id }) => id === Number(timeIntervalId))) refuse(400, 4002, 'Выберите время отправки');
    // Every part between commas must be an address. An empty field gives one empty part and fails,
    // and so does a space after a comma.
    if (emails.split(',').some((email) => !/^[^@\s]+@[^@\s]+$/.test(email))) refuse(400, 4004, 'Проверьте адрес электронной почты');
  }

  registerDocument(bank, {
    type: DocumentTypes.scheduled_statement_request,
    title: 'Заявление на регулярную выписку',
    check: (body, companyId) => {
      // Runs before the texts are added, so a refused claim is left unchanged.
      check(body, companyId);
      // The claim only contains ids, so the texts for its page are added here.
      const { accId, timeIntervalId } = body as RegularStatementClaimDto;
      body['accNumber'] = accountOf(companyId, accId)?.number;
      body['timeInterval'] = times.find(({ id }) => id === Number(timeIntervalId))?.name;
    },
    checkSending: (claim) => check(settingsOf(claim), claim.companyId),
    onSent: (claim) => {
      const { companyId, createdAt, number } = claim;
      // The reference is taken out, because the settings are stored and later spread into the DTO,
      // where it doesn't belong.
      const { requestIdToChange: _ref, ...settings } = settingsOf(claim);
      const about = { number, claimedAt: createdAt, settings };
      if (settings.requestType === RegularStatementRequestType.connect) {
        const ref = `RS${++book.value.lastRef}`;
        // New statements go to the front of the list and open on the day after the claim is sent.
        book.value.list.unshift({ ref, companyId, openedAt: dayjs().add(1, 'day').format('YYYY-MM-DD'), ...about });
      } else {
        // Reads the claim's body again, since settings no longer contains the reference.
        const known = findClaimed(companyId, settingsOf(claim));
        // A change replaces the settings as a whole, without merging them with the former ones,
        // but keeps the reference, opening day and place in the list. A disconnection drops the
        // entry.
        if (settings.requestType === RegularStatementRequestType.change) Object.assign(known, about);
        else book.value.list = book.value.list.filter((other) => other !== known);
      }
      claim.status = DocumentStatuses.end;
    },
  });

  app.get(at(StatementEndPoints.RegularTimes), () => times);

  app.get<{ Querystring: { id?: string; number?: string; size?: string } }>(at(StatementEndPoints.Regular), ({ companies, query }) => {
    // Covers all companies of the request and not just one. The list is narrowed before it is
    // paged, so the page data refers to the filtered list.
    const own = book.value.list.filter(
      ({ companyId, ref }) => companies.some(({ id }) => id === companyId) && (!query.id || ref === query.id),
    );
    const { items, page } = takePage(own, query);
    return { items: items.map(describe), page };
  });

  function describe({ claimedAt, companyId, number, openedAt, ref, settings }: RegularStatement): RegularStatementDto {
    // Claims carry flags as '1', while the DTO uses 'true' and 'false'; a missing flag becomes
    // 'false'.
    const flag = (value?: string) => String(value === '1');
    // The settings come first, so that the converted flags and the statement's own id and dates
    // override fields of the same name.
    return {
      ...settings,
      id: ref,
      requestRef: ref,
      clientId: companyId,
      docNumber: number,
      docDate: claimedAt,
      openDate: openedAt,
      turnoversPerDay: flag(settings.turnoversPerDay),
      leftovers: flag(settings.leftovers),
      zeroTurnovers: flag(settings.zeroTurnovers),
      generateWhenEmpty: flag(settings.generateWhenEmpty),
      vizir: String(Boolean(bank.company(companyId)?.awaitingApproval)),
    };
  }
});
