import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { PageResultDto } from './history-list-pageable-request.model';
import type { TransactionModel } from './transaction.model';

/** The documents of one type in a period. */
export class HistoryListModel {
  Documents: DocumentBaseModel[] = [];

  constructor(
    public DocIdentity: DocumentIdentity,
    public DateRange: DateRangeModel,
  ) {}

  /** Leaves out documents of other accounts. Documents without an account, and those that wait for an approval, stay. */
  getListForProducts(productIds: (string | number)[]): HistoryListModel {
    const ids = productIds.map(String);
    const documents = this.Documents.filter((document) => {
      const { AccId, CorrAccId } = document as { AccId?: string | number; CorrAccId?: string | number };
      const accounts = [AccId, CorrAccId].flatMap((id) => (id ? String(id) : []));
      return !accounts.length || accounts.some((id) => ids.includes(id)) || concernsAllAccounts(document);
    });
    return this.withDocuments(documents);
  }

  withDocuments(documents: DocumentBaseModel[]): HistoryListModel {
    const list = new HistoryListModel(this.DocIdentity, this.DateRange);
    list.Documents = documents;
    return list;
  }
}

/** One page of such a list. */
export class HistoryListPageableModel extends HistoryListModel {
  /** The server's page; missing when there are no documents. */
  Page?: PageResultDto;
  Transactions?: TransactionModel[];
}

function concernsAllAccounts({ IsOrder, DocType, Status }: DocumentBaseModel): boolean {
  return IsOrder || DocType === DocumentTypes.doc_pay_credit || Status.SignStatus === DocumentSignStatuses.for_approval;
}
