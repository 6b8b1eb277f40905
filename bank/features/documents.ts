import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCancelDto } from 'corvane/document/models/document-cancel-request';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { DocumentSendDto } from 'corvane/document/models/document-send.model';
import { EndPoints } from 'corvane/app/app.end-points';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';

import { documentsOf, registerDocument } from '../documents/engine';
import { printDocument } from '../documents/print';
import { feature, refuse } from '../frame/feature';

type Body = Record<string, unknown>;

/** What the bank does with every document, whatever its type. A feature tells of its own with `registerDocument`. */
export default feature('documents', ({ app, bank, at }) => {
  const endPoints = DocumentModuleOptions.Instance.EndPoints;
  const books = () => documentsOf(bank);

  registerDocument(bank, {
    type: DocumentTypes.request_cancel,
    check: ({ cause }) => void (String(cause ?? '').trim() || refuse(400, 4002, 'Укажите причину отзыва')),
  });

  app.post<{ Params: { type: string }; Body: Body }>(at(`${EndPoints.ClientRestPath}documents/:type`), ({ params, body, user, company }) => {
    const document = books().save(company.id, user.login, params.type, body ?? {});
    return books().toIdentity(document);
  });

  app.get<{ Querystring: { doc_ids?: string } }>(at(endPoints.GetDocumentActions), ({ query, user, company }) => ({
    document: (query.doc_ids ?? '')
      .split(';')
      .filter(Boolean)
      .map((id) => books().toDto(books().get(company.id, id), user.login)),
  }));

  app.get<{ Querystring: { doc_type?: DocumentTypes } }>(at(endPoints.nextPlatporDocNumber), ({ query, company }) => ({
    docNumber: books().nextNumber(company.id, query.doc_type),
  }));

  app.post<{ Params: { id: string } }>(at(`${endPoints.CopyDocument}/:id`), ({ params, user, company }) =>
    books().toIdentity(books().copy(company.id, user.login, params.id)),
  );

  app.delete<{ Querystring: { doc_ids?: string } }>(at(endPoints.DeleteDocuments), ({ query, company }) => {
    const ids = (query.doc_ids ?? '').split(';').filter(Boolean);
    for (const id of ids) books().get(company.id, id);
    for (const id of ids) books().delete(company.id, id);
    return {};
  });
  app.delete<{ Params: { id: string } }>(at(`${endPoints.DeleteDocument}:id`), ({ params, company }) => {
    books().delete(company.id, params.id);
    return {};
  });

  app.put<{ Querystring: DocumentSendDto }>(at(endPoints.SendDocument), ({ query, user, company }) => {
    const documents = query.doc_ids.split(';').map((id) => books().get(company.id, id));
    for (const document of documents) books().send(document, user.login);
    return {};
  });

  app.post<{ Body: DocumentCancelDto }>(at(endPoints.CancelDocument), ({ body, user, company }) => {
    const revoked = books().get(company.id, body.cancelDocId);
    if (!books().isSent(revoked)) return { errorCode: 4092, errorText: 'Документ ещё не отправлен: его можно удалить' };
    const request = books().save(company.id, user.login, DocumentTypes.request_cancel, { ...body });
    return books().toIdentity(request);
  });

  app.post(at(endPoints.AttachFile), async (request) => {
    const { fields, file } = await readForm(request);
    const document = books().get(request.company.id, fields['id']);
    if (!file) refuse(400, 4003, 'Файл не приложен');
    const id = String(document.attachments.length + 1);
    document.attachments.push({ id, ...file });
    return { id };
  });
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
    return reply
      .header('content-disposition', `attachment; filename*=UTF-8''${encodeURIComponent(file.fileName)}`)
      .type(file.type || 'application/octet-stream')
      .send(file.content);
  });
  app.delete<{ Params: { id: string; file: string } }>(at(`${endPoints.GetAttachFile}/:id/:file`), ({ params, company }) => {
    const document = books().get(company.id, params.id);
    document.attachments = document.attachments.filter(({ id }) => id !== params.file);
    return {};
  });

  app.get<{ Params: { format: string }; Querystring: { doc_ids?: string; id?: string } }>(
    at(`${endPoints.PrintDocument}:format`),
    ({ query, company }, reply) => {
      const document = books().get(company.id, query.id ?? query.doc_ids?.split(';')[0]);
      return reply
        .header('content-disposition', `attachment; filename="document-${document.number}.pdf"`)
        .type('application/pdf')
        .send(printDocument(document));
    },
  );

  const mail = (companyId: string, id: unknown, addresses: string[]) => {
    const document = books().get(companyId, id);
    if (!addresses.length || addresses.some((address) => !/^[^@\s]+@[^@\s]+$/.test(address))) refuse(400, 4004, 'Проверьте адрес электронной почты');
    for (const to of addresses) bank.send({ to, channel: 'email', text: `Документ № ${document.number}` });
    return {};
  };
  app.post<{ Body: { documentId: unknown; address: string } }>(at(StatementHistoryEndPoints.Instance.GetSendOnEmail), ({ body, company }) =>
    mail(company.id, body.documentId, [body.address]),
  );
  app.post<{ Body: { documentId: unknown; emails: string[] } }>(at(StatementHistoryEndPoints.Instance.GetSendOnEmails), ({ body, company }) =>
    mail(company.id, body.documentId, body.emails),
  );

  /** Lets a journey or a test by hand decide what the bank makes of a document, and who may send. */
  app.post<{ Params: { id: string }; Body: Partial<{ status: never; declineInfo: string }> }>('/sandbox/documents/:id', ({ params, body }) =>
    Object.assign(books().all.find(({ id }) => id === params.id) ?? refuse(404, 4041, 'Документ не найден'), body),
  );
  app.get('/sandbox/documents', () => books().all);
  app.post<{ Body: { login: string; send: boolean } }>('/sandbox/rights', ({ body: { login, send } }) => {
    if (send) books().withoutSending.delete(login);
    else books().withoutSending.add(login);
    return { ok: true };
  });
});

async function readForm(request: { isMultipart(): boolean; parts(): AsyncIterable<unknown>; body: unknown }) {
  const fields: Record<string, string> = {};
  let file: { fileName: string; type: string; content: Buffer } | undefined;
  if (!request.isMultipart()) {
    const { fileName = '', file: content = '', ...rest } = request.body as Record<string, string>;
    return { fields: rest, file: { fileName, type: '', content: Buffer.from(content, 'base64') } };
  }
  for await (const part of request.parts() as AsyncIterable<
    { type: 'field'; fieldname: string; value: string } | { type: 'file'; filename: string; mimetype: string; toBuffer(): Promise<Buffer> }
  >) {
    if (part.type === 'file') file = { fileName: part.filename, type: part.mimetype, content: await part.toBuffer() };
    else fields[part.fieldname] = part.value;
  }
  return { fields, file };
}
