/*
 * Stores, lists, returns and removes the files of documents, prints documents as PDF, and
 * announces them by e-mail. Each handler passes the company of the request along with the
 * document's id, so an id is looked up within that company. Printing first turns each id into rows
 * of text and then all the rows into one file; the two mail addresses share one function and its
 * checks.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { toBankDay } from '../documents/bank-day';
import { documentsOf } from '../documents/engine';
import { describePage, PrintedRecord, printPages } from '../documents/print';
import { feature, refuse } from '../frame/feature';
import { readForm } from '../frame/read-form';
import { describeLine } from '../history/statement';
import { ledgerOf } from '../ledger/ledger';

/** The files attached to documents, and the printed forms that the bank creates or sends by mail. */
export default feature('document-files', ({ app, bank, at }) => {
  const endPoints = DocumentModuleOptions.Instance.EndPoints;
  const books = () => documentsOf(bank);

  app.post(at(endPoints.AttachFile), async (request) => {
    const { fields, file } = await readForm(request);
    const document = books().get(request.company.id, fields['id']);
    if (!file) refuse(400, 4003, 'Файл не приложен');
    return { id: books().attach(document, { ...file, docTypeCode: fields['docTypeCode'] }).id };
  });
  // The list gives each file's size in place of its content. The content itself comes from the
  // next address, which also takes the file's id.
  app.get<{ Params: { id: string } }>(at(`${endPoints.GetAttachFile}/:id`), ({ params, company }) => ({
    attachment: books()
      .get(company.id, params.id)
      .attachments.map(({ id, fileName, type, content }) => ({ id, fileName, type, fileSize: content.length })),
  }));
  app.get<{ Params: { id: string; file: string } }>(at(`${endPoints.GetAttachFile}/:id/:file`), ({ params, company }, reply) => {
    const file = books()
      .get(company.id, params.id)
      .attachments.find(({ id }) => id === params.file);
    if (!file) refuse(404, 4041, 'Файл не найден');
    // A header can't carry Cyrillic letters as they are, so the name is sent percent-encoded in
    // the `filename*` form, which states its charset.
    return reply
      .header('content-disposition', `attachment; filename*=UTF-8''${encodeURIComponent(file.fileName)}`)
      .type(file.type || 'application/octet-stream')
      .send(file.content);
  });
  app.delete<{ Params: { id: string; file: string } }>(at(`${endPoints.GetAttachFile}/:id/:file`), ({ params, company }) => {
    books().detach(books().get(company.id, params.id), params.file);
    return {};
  });

  /** Prints a document, or a statement's line that has no document. If money was moved, the date is added. */
  const findPrinted = (companyId: string, id: string): string[] => {
    // Both branches below need the postings: the first searches them by `documentId` for the date,
    // the second by the posting's own `id`.
    const postings = ledgerOf(bank).postings({ companyId });
    // The id is tested against the company's documents first, so that one which belongs to no
    // document goes on to the search among the postings.
    if (
      books()
        .of(companyId)
        .some((document) => document.id === id)
    ) {
      const document = books().get(companyId, id);
      // A kind's own `print` comes first; a kind without one gets the general page.
      const rows = books().kindOf(document.type).print?.(document) ?? describePage(document);
      const posting = postings.find(({ documentId }) => documentId === id);
      // A document without a posting is printed without the last line, as no money has moved for
      // it.
      return posting ? [...rows, '', `Executed by the bank: ${toBankDay(posting.bookedAt)}`] : rows;
    }
    const line = postings.find((posting) => posting.id === id);
    if (!line) refuse(404, 4040, 'Документ не найден');
    // The posting is given the shape of a document, with its booking time as the time of creation,
    // so that `describePage` can print it too.
    const { bookedAt: createdAt, documentNumber: number } = line;
    const record: PrintedRecord = { number, type: DocumentTypes.online_statement_lines, createdAt, body: { ...describeLine(line) } };
    return describePage(record);
  };
  app.get<{ Params: { format: string }; Querystring: { doc_ids?: string } }>(
    at(`${endPoints.PrintDocument}:format`),
    ({ params, query, company }, reply) => {
      if (params.format !== 'pdf') refuse(400, 4000, `Печатной формы ${params.format} нет`);
      // The ids are separated by commas here, and each gives one set of rows: "a,b" gives two. One
      // id that can't be found refuses the whole file, since `findPrinted` refuses inside the
      // loop.
      const pages = (query.doc_ids ?? '').split(',').map((id) => findPrinted(company.id, id));
      return reply.type('application/pdf').send(printPages(pages));
    },
  );

  const mail = (companyId: string, id: unknown, addresses: string[]) => {
    const document = books().get(companyId, id);
    // The whole list is checked before the first message goes out, so one bad address means that
    // nobody gets mail. The pattern wants exactly one @ with text and no spaces around it: "a@b"
    // passes, "a@b@c" doesn't.
    if (!addresses.length || addresses.some((address) => !/^[^@\s]+@[^@\s]+$/.test(address)))
      refuse(400, 4004, 'Проверьте адрес электронной почты');
    for (const to of addresses) bank.send({ to, channel: 'email', text: `Документ № ${document.number}` });
    return {};
  };
  // The single address becomes a list of one, so it is held to the same rules as the address for
  // several.
  app.post<{ Body: { documentId: unknown; address: string } }>(at(StatementHistoryEndPoints.Instance.GetSendOnEmail), ({ body, company }) =>
    mail(company.id, body.documentId, [body.address]),
  );
  app.post<{ Body: { documentId: unknown; emails: string[] } }>(
    at(StatementHistoryEndPoints.Instance.GetSendOnEmails),
    ({ body, company }) => mail(company.id, body.documentId, body.emails),
  );
});
