/*
 * Provides the operations that work alike for every document type: save, price, copy, delete, send
 * and cancel, together with settings, products and templates. The handlers hold no rules of a
 * particular type; they ask `books().kindOf` for the registered kind and call its optional
 * functions, with a default or a refusal where one is absent. One address saves documents, saves
 * templates and calculates prices, so the order of its branches decides what is stored. The
 * sandbox addresses reach into the same books directly.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCancelDto } from 'corvane/document/models/document-cancel-request';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { DocumentSendDto } from 'corvane/document/models/document-send.model';
import type { ComissionTransferDto } from 'corvane/document/models/transfer-responses';
import { EndPoints } from 'corvane/app/app.end-points';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';

import type { DocumentKind } from '../documents/document-kind';
import { BankDocument, documentsOf } from '../documents/engine';
import { refuseHidden } from '../documents/hidden-services';
import { registerRevocations, requestRevocation } from '../documents/revocations';
import { feature, refuse } from '../frame/feature';
import { toDto } from '../products/books';
import { checkDescription, templatesOf } from '../templates/template-book';
import { productBook } from './products';
import { userBook } from './user';

type Body = Record<string, unknown>;

/** The operations that are the same for all types of documents. A feature adds its own types with `registerDocument`. */
export default feature('documents', ({ app, bank, at }) => {
  const endPoints = DocumentModuleOptions.Instance.EndPoints;
  const books = () => documentsOf(bank);

  registerRevocations(bank);

  /** The same address saves a document and calculates its price; the parameter `mode` makes the difference. */
  app.post<{ Params: { type: string }; Querystring: { mode?: string }; Body: Body }>(
    at(`${EndPoints.ClientRestPath}documents/:type`),
    ({ params, query: { mode }, body, user, company }) => {
      const kind = books().kindOf(params.type);
      // This comes before the branches on `mode`, so a hidden service can't be priced either.
      refuseHidden(userBook(bank).files.get(company.id)?.hiddenMenu, kind.type, body);
      // These two modes answer from the kind's own calculation and return before anything is
      // saved.
      if (mode === 'commission') return getCommission(kind, body ?? {}, company.id);
      if (mode === 'rate') return kind.rate?.(body ?? {}, company.id) ?? refuse(404, 4041, 'Курс не рассчитывается');

      // The template and its flag are taken out here, so they don't become part of the stored
      // record.
      const { template, createDoc, ...record } = (body ?? {}) as Body & { template?: TemplateDescriptionDto };
      const templates = templatesOf(bank);
      // The description is checked before any branch stores something, so a bad one leaves neither
      // a document nor a template behind.
      if (template) checkDescription(template);
      // The record's id may belong to a template. In that case the request edits the template,
      // whatever `createDoc` says.
      const edited = templates.find(user.login, company.id, record['id']);
      // Only an explicit `false` means a template without a document. If the flag is absent, the
      // code goes on to save the document and keeps the template after it.
      if (edited || (template && createDoc === false)) {
        // This path returns without `books().save`, so the kind's check is called here directly.
        kind.check?.(record, company.id);
        // If nothing is being edited, the condition above has made sure that there is a template,
        // which is why `template!` holds. An edit without a new description keeps the former one.
        return templates.toIdentity(
          edited
            ? templates.change(edited, template ?? edited.description, record)
            : templates.keep(company.id, kind.type, template!, record, user.login),
        );
      }

      const isOnlyPriced = mode === 'save_commission';
      // Pricing also goes through `save` and returns an identity; the flag tells the books that
      // the user has only asked for the price.
      const document = books().save(company.id, user.login, params.type, record, isOnlyPriced);
      const identity = books().toIdentity(document);
      if (isOnlyPriced) {
        const commissions = kind.fees?.(document.body, company.id) ?? [];
        return { ...identity, success: true, commissions, calculationTime: getMoscowTime() };
      }
      // The template is kept after the document is saved, so a save that throws leaves no template
      // behind.
      if (template) templates.keep(company.id, kind.type, template, record, user.login);
      return identity;
    },
  );

  app.get<{ Params: { type: string } }>(at(`${EndPoints.ClientRestPath}documents/:type/products`), ({ params, company }) => {
    const accounts = productBook(bank, company).accounts.map(toDto);
    // A kind without its own products offers all the company's accounts on both sides.
    return books().kindOf(params.type).products?.(company.id) ?? { accId: { accounts }, corrAccId: { accounts } };
  });

  app.get<{ Params: { type: string } }>(at(`${EndPoints.ClientRestPath}documents/:type/settings`), ({ params, company }) => {
    const { settings = {} } = books().kindOf(params.type);
    // Settings are either fixed or calculated for the company; both forms end as a list of names
    // and values.
    const own = typeof settings === 'function' ? settings(company.id) : settings;
    return { docSettings: Object.entries(own).map(([name, value]) => ({ name, value })) };
  });

  // Empty pieces are dropped, so "a;;b;" gives a and b, and a missing parameter gives an empty
  // list.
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
    books().delete(company.id, (query.doc_ids ?? '').split(';').filter(Boolean));
    return {};
  });
  app.delete<{ Params: { id: string } }>(at(`${endPoints.DeleteDocument}:id`), ({ params, company }) => {
    books().delete(company.id, [params.id]);
    return {};
  });

  app.put<{ Querystring: DocumentSendDto }>(at(endPoints.SendDocument), ({ query, user, company }) => {
    // The documents are all looked up before `send` is called once for the whole group, so a
    // lookup that throws stops the request before anything is sent.
    const documents = (query.doc_ids ?? '').split(';').map((id) => books().get(company.id, id));
    books().send(documents, user.login);
    return {};
  });

  // A cancellation is a request of its own: the identity returned is that of the result of
  // `requestRevocation`.
  app.post<{ Body?: DocumentCancelDto }>(at(endPoints.CancelDocument), ({ body, user, company }) =>
    books().toIdentity(requestRevocation(bank, company.id, user.login, body ?? {})),
  );

  /** For journeys and tests by hand: sets a document's status, and who may send documents. */
  app.post<{ Params: { id: string }; Body: Partial<{ status: never; declineInfo: string }> }>(
    '/sandbox/documents/:id',
    ({ params, body }) => Object.assign(books().all.find(({ id }) => id === params.id) ?? refuse(404, 4041, 'Документ не найден'), body),
  );
  app.get('/sandbox/documents', () => books().all);
  // The body is spread last, so a test can replace any of the defaults.
  app.post<{ Body: Partial<BankDocument> }>('/sandbox/documents', ({ body }) =>
    books().add({ companyId: '1001', type: DocumentTypes.doc_platpor, body: {}, createdBy: 'demo', ...body }),
  );
  // The set names those who may not send. Granting the right therefore removes the login, and a
  // user who was never added may send.
  app.post<{ Body: { login: string; send: boolean } }>('/sandbox/rights', ({ body: { login, send } }) => {
    if (send) books().withoutSending.delete(login);
    else books().withoutSending.add(login);
    return { ok: true };
  });
});

/**
 * The kind's own commission comes first, then the sum of its fees: fees of 10 and 25 give 35. An
 * empty list of fees is still an answer and gives 0; only a kind with neither function, or without
 * a result from `fees`, is refused.
 */
function getCommission(kind: DocumentKind, body: Body, companyId: string): ComissionTransferDto {
  if (kind.commission) return kind.commission(body, companyId);
  const fees = kind.fees?.(body, companyId) ?? refuse(404, 4041, 'Комиссия не рассчитывается');
  return { amount: fees.reduce((sum, { summa }) => sum + summa, 0), success: 'true', commissionInfo: fees };
}

/**
 * The zone is fixed, so the time doesn't depend on the settings of the server's machine.
 */
function getMoscowTime(): string {
  return new Date().toLocaleString('ru-RU', { timeZone: 'Europe/Moscow', dateStyle: 'short', timeStyle: 'short' });
}
