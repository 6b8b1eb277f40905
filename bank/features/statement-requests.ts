/*
 * Keeps a list of ordered statements and produces their files on demand. A POST checks the order,
 * stores it with the moment when it becomes ready and returns its id; the list, download and
 * e-mail routes then work from the stored order. No status or file is stored: statusOf compares
 * readyAt with the clock, and writeFile reads the statements anew on each call. Download and
 * e-mail are refused until the order is ready.
 */
import dayjs from 'dayjs';

import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import { AccountStatementDto, RequestedStatementStatus } from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { isDateOverQuater } from 'corvane/statement/account-numbers/is-date-over-quater';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';
import type { StatementDto } from 'corvane/history/data/statement.dto';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { takePage } from '../statements/take-page';
import { readStatements } from '../statements/read-statements';
import { StatementFile, writeStatementFile } from '../statements/statement-files';
import { sendFile } from './statement-files';

/**
 * An order as the client sent it, plus what the bank adds. The readyAt field is internal and is
 * removed before an order is listed.
 */
type Request = AccountStatementDto & { accIds: string[]; id: string; clientId: string; createdAt: string; readyAt: string };

/** How long the bank prepares a statement of more than a quarter, in milliseconds. */
const longWork = 15_000;
/**
 * The formats that are accepted when the period is longer than a quarter.
 */
const longPeriodTypes = [PrintTypes.Pdf, PrintTypes.Xlsx, PrintTypes.OneC];

/**
 * The filters are applied in the list route itself; the whole query also goes to takePage.
 */
interface ListQuery {
  number?: string;
  size?: string;
  date_from?: string;
  date_to?: string;
  statuses?: string;
  account_id?: string;
}

/** Statements by account numbers: each is ordered once and can be downloaded any number of times. */
export default feature('statement-requests', ({ app, bank, at }) => {
  // The counter is incremented before use, so the first order gets the id 7001.
  const requests = bank.keep('statement-requests', () => ({ list: [] as Request[], lastId: 7000 }));
  const statusOf = ({ readyAt }: Request) =>
    Date.now() < Date.parse(readyAt) ? RequestedStatementStatus.InProgress : RequestedStatementStatus.Ready;
  // An order of a company outside the request gets the same 404 as an id that doesn't exist.
  const find = (companies: Company[], id?: string) =>
    requests.value.list.find((request) => request.id === id && companies.some((company) => company.id === request.clientId)) ??
    refuse(404, 4040, 'Выписка не найдена');

  app.post<{ Body: AccountStatementDto & { accIds?: string[] } }>(at(StatementEndPoints.Requests), ({ body, company }) => {
    const { accIds = [], dateBegin, dateEnd, format } = body ?? {};
    if (!accIds.length) refuse(400, 4002, 'Выберите счёт');
    if (!Object.values(PrintTypes).includes(format)) refuse(400, 4002, 'Выберите формат выписки');
    // Read here to prove that the period has statements and to get the account numbers. The
    // statements themselves are not stored.
    const statements = readStatements(bank, [company], accIds, dateBegin, dateEnd);
    if (!statements.length) refuse(400, 4002, 'За этот период выписки нет: счёт ещё не был открыт');
    const isLong = isDateOverQuater(dateBegin, dateEnd);
    if (isLong && !longPeriodTypes.includes(format)) refuse(400, 4002, 'За такой период выписка бывает только в PDF, XLSX и 1C');
    const now = dayjs();
    // The body is spread first, so that the id, the owner and the times set by the bank win over
    // fields of the same name sent by the client.
    const request: Request = {
      ...body,
      id: String(++requests.value.lastId),
      clientId: company.id,
      accNumbers: statements.map(({ head_account_number }) => head_account_number),
      createdAt: now.toISOString(),
      readyAt: now.add(isLong ? longWork : 0, 'millisecond').toISOString(),
    };
    // Added at the front, which keeps the list ordered from newest to oldest.
    requests.value.list.unshift(request);
    return { id: request.id };
  });

  app.get<{ Querystring: ListQuery }>(at(StatementEndPoints.Requests), ({ companies, query }) => {
    // The dates are compared as strings, so the defaults leave the period open: 2026-05-04 is
    // above the empty string and below 9999.
    const { account_id: account, date_from: from = '', date_to: to = '9999', statuses } = query;
    const own = requests.value.list.filter((request) => {
      // The day is taken in the time zone of the process: in Moscow an order made at 22:30 UTC on
      // 4 May counts as 5 May. Both ends of the period are included.
      const day = dayjs(request.createdAt).format('YYYY-MM-DD');
      return (
        companies.some(({ id }) => id === request.clientId) &&
        day >= from &&
        day <= to &&
        (!account || request.accIds.includes(account)) &&
        (!statuses || statuses.split(',').includes(statusOf(request)))
      );
    });
    const { items, page } = takePage(own, query);
    // Takes readyAt out of the answer but puts it back for statusOf, which needs it.
    const describe = ({ readyAt: _readyAt, ...request }: Request): AccountStatementDto => ({
      ...request,
      // A finished one has no status.
      status:
        statusOf({ ...request, readyAt: _readyAt }) === RequestedStatementStatus.Ready ? undefined : RequestedStatementStatus.InProgress,
      vizir: bank.company(request.clientId)?.awaitingApproval,
    });
    return { items: items.map(describe), page };
  });

  app.get<{ Querystring: { id?: string } }>(at(StatementEndPoints.RequestFile), ({ companies, query }, reply) => {
    const request = find(companies, query.id);
    if (statusOf(request) !== RequestedStatementStatus.Ready) refuse(409, 4091, 'Выписка ещё готовится');
    return sendFile(reply, writeFile(bank, request));
  });

  app.post<{ Body: { id?: string; emails?: string[] } }>(at(StatementEndPoints.RequestEmail), ({ body, companies, user }) => {
    const request = find(companies, body?.id);
    if (statusOf(request) !== RequestedStatementStatus.Ready) refuse(409, 4091, 'Выписка ещё готовится');
    // A missing or empty list means the user's own address.
    const emails = body.emails?.length ? body.emails : [user.email];
    // Checked as a whole before sending, so one bad address means that no message goes out.
    if (emails.some((address) => !/^[^@\s]+@[^@\s]+$/.test(address))) refuse(400, 4004, 'Проверьте адрес электронной почты');
    // The file is built for its name, which becomes the text of the message.
    const { name } = writeFile(bank, request);
    for (const to of emails) bank.send({ to, channel: 'email', text: `Выписка ${name}` });
    return {};
  });
});

function writeFile(bank: Bank, request: Request): StatementFile {
  const { OnlyLines, OnlyStmnt } = AccountNumberHistoryPrintMode;
  const company = bank.company(request.clientId)!;
  const statements = readStatements(bank, [company], request.accIds, request.dateBegin, request.dateEnd).map((one) => narrow(one, request));
  // An unloadType that is neither OnlyLines nor OnlyStmnt includes both parts.
  return writeStatementFile(request.format, statements, {
    hasStatement: request.unloadType !== OnlyLines,
    hasDocuments: request.unloadType !== OnlyStmnt,
    turnoversPerDay: request.turnoversPerDay,
    leftovers: request.leftovers,
    zeroTurnovers: request.zeroTurnovers,
  });
}

/** Filters the lines; the balances and totals remain those of the account. */
function narrow(statement: StatementDto, { corrInn, corrName, onlyIncomingOperation, onlyOutgoingOperation }: Request): StatementDto {
  // A filter that isn't set lets the line through. A line with line_is_debet equal to 1 is
  // outgoing, and any other value counts as incoming, so setting both direction flags leaves no
  // lines. The name matches by any part of it, in any letter case.
  const lines = statement.lines?.filter(
    ({ corr_fullname = '', corr_inn, line_is_debet }) =>
      (!corrInn || corr_inn === corrInn) &&
      (!corrName || corr_fullname.toLowerCase().includes(corrName.toLowerCase())) &&
      !(onlyIncomingOperation && Number(line_is_debet) === 1) &&
      !(onlyOutgoingOperation && Number(line_is_debet) !== 1),
  );
  return { ...statement, lines };
}
