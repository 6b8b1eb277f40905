/*
 * Answers the history's requests for documents: plain lists, pages, counts, groups waiting for
 * approval, and the filters that users save. The searches go through `find`, which adds the
 * company and the login of the request to the wanted type, dates and filter; the handlers differ
 * mainly in how they sort, cut or reshape the result. Saved filters live in a map kept by the
 * bank. The two handlers for the state's register work on the documents themselves and change
 * their bodies in place.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import type { ApproveGroupDto, DocumentCountDto, PageableAnswerDto } from 'corvane/history/data/document-pages';
import type { HistoryFilterDto, SavedFiltersDto } from 'corvane/history/data/history-filter.dto';
import type { HistoryListMultiRequestDto } from 'corvane/history/data/history-list-multi-request.model';
import type { PageableRequestDto } from 'corvane/history/data/history-list-pageable-request.model';
import type { DocumentListParams } from 'corvane/history/data/history-list-request.model';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { GisGmpClientChoice, GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { captions } from '../documents/describe-document';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import type { Company, User } from '../frame/people';
import { cutPage, findRecords, ListRecord, Wanted } from '../history/document-list';
import { describeGisGmp } from '../history/gis-gmp';

/** The statuses for the filter of the history. */
const filterStatuses = ['new', 'send', 'accept', 'in_progress', 'end', 'decline', 'revoked'] as DocumentStatuses[];

/** Lists of a company's documents, pages of them, and their numbers. */
export default feature('document-lists', ({ app, bank, at }) => {
  const endPoints = StatementHistoryEndPoints.Instance;
  // The key is the login alone, so a user sees the same saved filters in each company.
  const savedFilters = bank.keep('history-filters', () => new Map<string, HistoryFilterDto[]>());
  const find = ({ company, user }: { company: Company; user: User }, wanted: Wanted) => findRecords(bank, company, user.login, wanted);

  // Three addresses give the same answer, so a change in this handler affects all of them.
  for (const path of [endPoints.GetDocumentList, endPoints.GetDocumentVisualList, endPoints.GetDocumentListWithAction]) {
    app.get<{ Querystring: DocumentListParams }>(at(path), (request) => {
      const { date_from: from, date_to: to, doc_type: type, limit } = request.query;
      // The order is reversed before the cut, so a limit keeps the records that the search
      // returned last. With a, b, c found and a limit of 2, the answer is c, b.
      const found = find(request, { type, from, to }).reverse();
      return { document: limit ? found.slice(0, limit) : found };
    });
  }

  app.post<{ Body: HistoryListMultiRequestDto; Querystring: { number_of_entries?: string } }>(
    at(endPoints.GetHistoryListWhithFilterVisual),
    (request) => {
      const { dateFrom: from, dateTo: to, docTypes = [] } = request.body ?? {};
      // Each type is searched separately and the results are joined, so they need the sort below.
      // One entry without a type refuses the whole request, while an empty list of types gives an
      // empty answer.
      const found = docTypes.flatMap(({ docType: type }) => find(request, { type: type ?? refuse(400, 4000, 'Укажите тип'), from, to }));
      // The dates are compared as text, which works while the year comes first. The sort therefore
      // has to come before `toHumanDay`, whose result begins with the day.
      const newest = found.sort((one, other) => String(other.docDate).localeCompare(String(one.docDate)));
      // A missing number, a 0 and a text that isn't a number all lead to the limit of 1000.
      const wanted = newest.slice(0, Number(request.query.number_of_entries) || 1000);
      return {
        document: wanted.map((record) => ({
          ...record,
          docDate: toHumanDay(record.docDate),
          ...('closeDate' in record && { closeDate: toHumanDay(String(record.closeDate)) }),
        })),
      };
    },
  );

  app.post<{ Body: PageableRequestDto }>(at(endPoints.GetPageableDocument), (request): PageableAnswerDto => {
    const { docType, filter } = request.body ?? {};
    if (!docType) refuse(400, 4000, 'Укажите тип');
    const wanted = { type: docType, from: filter?.dateFrom, to: filter?.dateTo, filter: filter?.additional };
    // The search returns all matching records, and `cutPage` takes the page out of them with the
    // settings from the same body.
    return cutPage(find(request, wanted), request.body);
  });

  // Counts by running the full search, so a count follows the same rules as a list with the same
  // type, dates and filter.
  const count = (request: { company: Company; user: User }, { dateFrom: from, dateTo: to, docType: type, filter }: DocumentCountDto) =>
    find(request, { type, from, to, filter }).length;
  app.post<{ Body: DocumentCountDto }>(at(endPoints.GetDocumentCount), (request) => ({ count: count(request, request.body ?? {}) }));
  // The counts are simply added: entries with 3 and 2 documents give 5, and a document that
  // matches two entries is counted twice.
  app.post<{ Body: { documentsCountList?: DocumentCountDto[] } }>(at(endPoints.GetDocumentCountMultiple), (request) => ({
    count: assertArray(request.body?.documentsCountList).reduce((sum, one) => sum + count(request, one), 0),
  }));

  /** The documents that wait for the approval of a user who can only approve for the company. */
  app.get<{ Querystring: { docTypes?: string; dateFrom?: string; dateTo?: string } }>(at(endPoints.GetApproveRequirements), (request) => {
    const { dateFrom: from, dateTo: to, docTypes = '' } = request.query;
    // The signature's status goes through `Number` because the comparison is strict and a text
    // would never equal the enum's number.
    const isWaiting = ({ signStatus, status }: ListRecord) => status === 'new' && Number(signStatus) === DocumentSignStatuses.not_signed;
    // Each requested type gets a group, even an empty one. For a company that isn't awaiting
    // approval, no search is made and the groups have no documents. The records are copied before
    // their signature's status is replaced, so what `find` returned stays as it was.
    const docs = docTypes.split(';').map((type): ApproveGroupDto => {
      const found = request.company.awaitingApproval ? find(request, { type, from, to }).filter(isWaiting) : [];
      return {
        docModule: getDocumentModuleByType(type as DocumentTypes),
        docType: type,
        docs: found.map((doc) => ({
          doc: { ...doc, signStatus: DocumentSignStatuses.for_approval, signStatusCaption: 'На согласовании' },
        })),
      };
    });
    return { docs };
  });

  app.get(at(endPoints.GetFiltersBack), ({ user }): SavedFiltersDto => ({
    filterOperationDocument: savedFilters.value.get(user.login) ?? [],
  }));
  app.post<{ Body: HistoryFilterDto }>(at(endPoints.SetFiltersBack), ({ body, user }) => {
    if (!body?.filterName) refuse(400, 4000, 'Назовите фильтр');
    // A filter with the same name is replaced and moves to the end: saving A again over A, B
    // leaves B, A.
    const others = (savedFilters.value.get(user.login) ?? []).filter(({ filterName }) => filterName !== body.filterName);
    savedFilters.value.set(user.login, [...others, body]);
    return {};
  });

  // The statuses are the same for each type; the type is only returned with them so that the
  // client can match the answers.
  app.post<{ Body: { docType?: string }[] }>(at(endPoints.GetFilterDocumentStatuses), ({ body }) => ({
    filterStatusVelmora: assertArray(body).map(({ docType }) => ({
      docType,
      statuses: filterStatuses.map((code) => ({ code, caption: captions[code] })),
    })),
  }));

  /** Accepts payments although they differ from the state's register. This isn't possible before the register has answered. */
  app.put<{ Body: { ids?: unknown[] } }>(at(DocumentModuleOptions.Instance.EndPoints.IgnoreGisGmpMismatch), ({ body, company }) => {
    // All documents are looked up before the first choice is written, so a lookup that throws
    // leaves every one of them unchanged.
    const documents = assertArray(body?.ids).map((id) => documentsOf(bank).get(company.id, id));
    // In these two statuses there is no usable answer from the register, so there is nothing yet
    // that the client could accept.
    const isOpen = (status: unknown) => status === GisGmpStatuses.request_sent_no_resp || status === GisGmpStatuses.wrong_request;
    // The order of `[true, false]` matters: the open documents come first and become `failed`, the
    // rest become `accepted`. A request with one of each changes the second and returns the id of
    // the first.
    const [failed, accepted] = [true, false].map((wanted) =>
      documents.filter(({ body: order }) => isOpen(order['gisGmpStatus']) === wanted),
    );
    for (const { body: order } of accepted) order['gisGmpClientChoice'] = GisGmpClientChoice.CLIENT_ACCEPTED_DATA;
    return { failedIds: failed.map(({ id }) => id) };
  });

  /** For journeys and tests by hand: sets the answer of the state's register for a budget payment. */
  app.post<{ Body: { id?: string; status?: string } }>('/sandbox/gis-gmp', ({ body: { id, status = '' } }) => {
    // The search covers the documents of all companies, as this address takes no company from the
    // request.
    const document = documentsOf(bank).all.find((one) => one.id === id) ?? refuse(404, 4041, 'Документ не найден');
    return Object.assign(document.body, describeGisGmp(status));
  });
});

/** This list returns dates in the form that is shown to users. */
function toHumanDay(date = ''): string {
  // "2024-03-05T10:00" is cut to "2024-03-05" and becomes "05.03.2024". A missing date gives an
  // empty text.
  return date.slice(0, 10).split('-').reverse().join('.');
}
