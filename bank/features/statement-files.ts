/*
 * Serves statements of accounts and cards as downloads over several GET routes. A route turns its
 * own query format into account ids and a period, readStatements collects the statements for the
 * request's companies, writeStatementFile renders them in the chosen format, and sendFile puts the
 * result into the reply. The routes differ in how they encode accounts, dates and format, so the
 * parsing stays in the handlers.
 */
import type { FastifyReply } from 'fastify';

import { EndPoints } from 'corvane/app/app.end-points';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { PrintMods, PrintTypes } from 'corvane/history/statements/print-types';
import { narrowToCard } from '../cards/card-statement';
import { feature, refuse } from '../frame/feature';
import { readStatements } from '../statements/read-statements';
import { FileContents, StatementFile, writeStatementFile } from '../statements/statement-files';
import { productBook } from './products';

/**
 * For the routes whose query has no print mode: the statement part and the documents both go into
 * the file.
 */
const everything: FileContents = { hasStatement: true, hasDocuments: true };
/** The formats of card statements, by their ids. */
const cardTypes = [PrintTypes.Xlsx, PrintTypes.OneC, PrintTypes.Pdf, PrintTypes.HTML3];

/** The statements of accounts and cards as files. */
export default feature('statement-files', ({ app, bank, at }) => {
  const endPoints = StatementHistoryEndPoints.Instance;

  // The two variants of the print address share one handler.
  for (const isForPrograms of [false, true])
    app.get<{ Params: { type: PrintTypes }; Querystring: { doc_ids?: string; print_mode?: PrintMods } }>(
      at(`${endPoints.StatementsPrint(isForPrograms, false)}:type`),
      ({ companies, params: { type }, query: { doc_ids, print_mode: mode = PrintMods.WithLines } }, reply) => {
        if (!Object.values(PrintTypes).includes(type)) refuse(400, 4000, `Выписку нельзя получить как ${type}`);
        // Without print_mode the mode is WithLines, so both parts are included. OnlyLines leaves
        // out the statement and OnlyStmnt the documents.
        const contents = { hasStatement: mode !== PrintMods.OnlyLines, hasDocuments: mode !== PrintMods.OnlyStmnt };
        const statements = (doc_ids ?? '').split(',').flatMap((id) => {
          // An id such as 12-2026-01-01-2026-01-31 gives account 12 and the two dates. A missing
          // doc_ids becomes one empty id, which doesn't match and ends in a 404.
          const [, account, from, to] = /^(\d+)-(\d{4}-\d\d-\d\d)-(\d{4}-\d\d-\d\d)$/.exec(id) ?? refuse(404, 4040, 'Выписка не найдена');
          return readStatements(bank, companies, [account], from, to);
        });
        return sendFile(reply, writeStatementFile(type, statements, contents));
      },
    );

  app.get<{ Querystring: { doc_ids?: string } }>(at(`${EndPoints.ClientRestPath}velmora/print/swift`), ({ companies, query }, reply) => {
    const statements = (query.doc_ids ?? '').split(',').flatMap((id) => {
      // For 12-2026-01-01-2026-01-31 the days are six parts: the first three are joined into
      // 2026-01-01 and the rest into 2026-01-31.
      const [account, ...days] = id.split('-');
      return readStatements(bank, companies, [account], days.slice(0, 3).join('-'), days.slice(3).join('-'));
    });
    return sendFile(reply, writeStatementFile(PrintTypes.Swift, statements, everything));
  });

  for (const [path, type] of [
    [endPoints.GetStatementsOnline1C, PrintTypes.OneC],
    [endPoints.GetStatementsOnline1CV2, PrintTypes.OneCV2],
  ] as const)
    app.get<{ Querystring: { acc_id_list?: string; begin_date?: string; end_date?: string } }>(at(path), ({ companies, query }, reply) => {
      const statements = readStatements(bank, companies, (query.acc_id_list ?? '').split(';'), query.begin_date, query.end_date);
      return sendFile(reply, writeStatementFile(type, statements, everything));
    });

  app.get<{ Querystring: { acc_num?: string; card_id?: string; date_from?: string; date_to?: string; format?: string } }>(
    at(endPoints.GetStatementsForCards),
    ({ companies, query }, reply) => {
      const accounts = companies.flatMap((company) => productBook(bank, company).accounts);
      const account = accounts.find(({ number }) => number === query.acc_num) ?? refuse(404, 4040, 'Счёт не найден');
      // The format is a position in cardTypes: 0 gives XLSX and 2 gives PDF. A missing format
      // becomes NaN, finds nothing and is refused.
      const type = cardTypes[Number(query.format)] ?? refuse(400, 4000, 'Неизвестный формат выписки');
      const ofAccount = readStatements(bank, companies, [account.id], query.date_from, query.date_to);
      const statements = query.card_id ? ofAccount.map((one) => narrowToCard(bank, companies, one, query.card_id!)) : ofAccount;
      if (!statements.length) refuse(404, 4040, 'Нет документов за выбранный период');
      return sendFile(reply, writeStatementFile(type, statements, everything));
    },
  );
});

export function sendFile(reply: FastifyReply, { content, name, type }: StatementFile): FastifyReply {
  // Empty content becomes a 404 instead of an empty download, so the callers don't check the file
  // themselves.
  if (!content.length) refuse(404, 4040, 'Нет документов за выбранный период');
  // Percent-encoding lets the header carry a file name with Cyrillic letters.
  return reply
    .header('content-disposition', `attachment; filename*=UTF-8''${encodeURIComponent(name)}`)
    .type(type)
    .send(content);
}
