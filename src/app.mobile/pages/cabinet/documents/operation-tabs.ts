/*
 * Decides in which tabs of the operation list an operation appears, and creates the tabs in their
 * initial state. Each rule looks at a single item and knows nothing of the other rules, so tabs
 * may overlap. Rules and labels are both records keyed by `OperationTabName`, so a new name
 * doesn't compile until it has a rule and a label.
 */
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

export type OperationTabName = 'all' | 'sign' | 'for_send' | 'incoming' | 'outgoing' | 'decline';

export interface OperationTab {
  name: OperationTabName;
  label: string;
  isActive: boolean;
  /** The number on the tab's chip. */
  count: number;
}

type Item = TransactionListItemViewModel;

const waiting = [DocumentSignStatuses.not_signed, DocumentSignStatuses.partial_signed];
const unsent: (DocumentStatuses | undefined)[] = [DocumentStatuses.new, DocumentStatuses.imported];
/** Documents that the company has started itself, although some of them bring money in. */
const ownRequests: (DocumentTypes | undefined)[] = [DocumentTypes.doc_payment_request_outgoing, DocumentTypes.outgoing_sbp_transfers_b2b];

/** The rules of the tabs. An operation can belong to several tabs. */
export const tabRules: Record<OperationTabName, (item: Item) => boolean> = {
  all: () => true,
  sign: ({ SignStatus }) => waiting.includes(SignStatus),
  // Both conditions are needed: a signed operation whose status is already `end` has nothing left
  // to send.
  for_send: ({ SignStatus, Status }) => unsent.includes(Status) && SignStatus === DocumentSignStatuses.signed,
  // Zero counts as incoming. An operation without an amount is in neither direction, unless its
  // type is in `ownRequests`, which makes it outgoing.
  incoming: ({ Amount, DocType }) => Amount !== undefined && Amount >= 0 && !ownRequests.includes(DocType),
  outgoing: ({ Amount, DocType }) => (Amount !== undefined && Amount < 0) || ownRequests.includes(DocType),
  decline: ({ Status }) => Status === DocumentStatuses.decline,
};

export function createTabs(): OperationTab[] {
  const labels: Record<OperationTabName, string> = {
    all: 'Все',
    sign: 'На подпись',
    for_send: 'К отправке',
    incoming: 'Входящие',
    outgoing: 'Исходящие',
    decline: 'Отклоненные',
  };
  // `Object.entries` keeps the order in which the labels are written, so that is also the order of
  // the tabs.
  return Object.entries(labels).map(([name, label]) => ({ name: name as OperationTabName, label, isActive: name === 'all', count: 0 }));
}
