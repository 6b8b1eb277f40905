/*
 * Serves letters built from templates: it finds a template by kind, recalculates one with the
 * submitted field groups, and registers the document type that carries such letters. The
 * document's check runs the same recalculation as the public address, so what is sent is judged by
 * the template and not just by what the client shows. Files are attached to a letter that is
 * already stored, because the handler looks for the field in the saved body.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { StatementDto, statementEndPoints } from 'corvane/mail/statement/statement-template.dto';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { readForm } from '../frame/read-form';
import { findTemplate, recalculateStatement } from '../mail/statement-templates';

/** Letters whose fields are defined by the bank. */
export default feature('doc-maker', ({ app, bank, at }) => {
  const path = (address: string) => at(EndPoints.ClientRestPath + address);

  app.get<{ Params: { kind: string } }>(path(`${statementEndPoints.template}:kind`), ({ params }) => {
    return findTemplate(params.kind) ?? refuse(404, 4041, 'Такого заявления нет');
  });
  app.post<{ Body?: Partial<StatementDto> }>(path(statementEndPoints.recalculate), ({ body }) => {
    return recalculateStatement(body?.templateId, body?.fieldGroups) ?? refuse(404, 4041, 'Такого заявления нет');
  });

  registerDocument(bank, {
    type: DocumentTypes.vornect_document,
    module: DocumentModules.doc_maker,
    title: 'Заявление',
    // An unknown template is a 400 here and a 404 in the addresses above, because here its id is
    // one of the values of a submitted document.
    check: (body) => {
      const { fieldGroups, templateId } = body as Partial<StatementDto>;
      const template = recalculateStatement(templateId, fieldGroups) ?? refuse(400, 4002, 'Такого заявления нет');
      // The first mandatory field without a value, in the order of the groups, is the one named in
      // the refusal. A group without `fields` counts as empty.
      const missing = template.fieldGroups?.flatMap(({ fields = [] }) => fields).find(({ mandatory, value }) => mandatory && !value);
      if (missing) refuse(400, 4002, `Заполните поле «${missing.caption}»`);
    },
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });

  app.post<{ Params: { id: string; group: string; field: string } }>(
    path(`${statementEndPoints.attach}:id/:group/:index/:field`),
    async (request) => {
      const { company, params } = request;
      const statement = documentsOf(bank).get(company.id, params.id);
      const { file } = await readForm(request);
      const { fieldGroups = [] } = statement.body as Partial<StatementDto>;
      // Both names have to match within one group, so a field of the same name in another group
      // isn't enough.
      const isThere = fieldGroups.some(({ fields, name }) => name === params.group && fields.some((field) => field.name === params.field));
      if (!file || !isThere) refuse(400, 4003, 'Файл не приложен');
      return { id: documentsOf(bank).attach(statement, file).id };
    },
  );
});
