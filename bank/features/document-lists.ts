import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentListParams } from 'corvane/history/history.service';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { documentsOf } from '../documents/engine';
import { feature } from '../frame/feature';

/** The documents of a company by their type, the newest first. */
export default feature('document-lists', ({ app, bank, at }) => {
  const { GetDocumentList, GetDocumentVisualList } = StatementHistoryEndPoints.Instance;

  for (const path of [GetDocumentList, GetDocumentVisualList]) {
    app.get<{ Querystring: DocumentListParams }>(at(path), ({ company, query, user }) => {
      const { date_from: from = '', date_to: to = '9999' } = query;
      const found = documentsOf(bank)
        .of(company.id, query.doc_type as DocumentTypes)
        .filter(({ createdAt }) => createdAt.slice(0, 10) >= from && createdAt.slice(0, 10) <= to);
      return { document: found.reverse().map((document) => documentsOf(bank).toDto(document, user.login)) };
    });
  }
});
