/*
 * Writes the conditions with which a history list asks the server for documents. getAdditionalV2
 * and getAdditionalV1 describe the documents of a list, and getCountAdditional describes what a
 * tab counts. Each of them collects optional parts, where a part that doesn't apply is empty or
 * false; joinConditions leaves those out and puts "and" between the rest unless it is given
 * another word. Values from the filter go through filterCondition and its related helpers, which
 * put texts in quotes, while the fixed conditions are written out in full.
 */
import { Directive } from '@angular/core';

import { containing, filterCondition, filterIds, filterNames, filterTexts, joinConditions } from 'corvane/core/utils/filter-expression';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { isCardTransfer, isFasterPayment } from 'corvane/document/kinds/document-kind';
import { HistoryListBaseComponent } from 'corvane/history/lists/history-list-base.component';
import { HistoryDocumentsGroups } from 'corvane/history/options/history-documents-groups.enum';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';

/**
 * Used for "in_progress" where no statuses are chosen, and in the counters. The codes go to the
 * server letter for letter.
 */
const inProgress = ['in_progress', 'deffered', 'send', 'awaiting_payment', 'to_accept'];
const { card_b2c_transfer, doc_currbuy, doc_currsell, doc_platpor, doc_platpor_curr, incoming_sbp_transfers_b2b, online_statement_lines } =
  DocumentTypes;

/**
 * A history whose server filters it. The expressions' field names depend on the request: the second version of the lists uses names like
 * ACC_ID, while the first version and the counters use accId. Subclasses may write any of them in their own way.
 */
@Directive()
export abstract class FilteredHistoryListComponent extends HistoryListBaseComponent {
  getAdditionalV2(filter: HistoryFilterModel, statusType?: string): string {
    const { Accounts = [], DocType, SearchDocNumber, StatusType, statusTypes } = filter;
    // An explicit statusType wins over the filter's own, so a caller can ask about another tab
    // with the same filter.
    const status = statusType ?? StatusType;
    // With AmountFrom 5 and Search 7701 on the tab "outgoing" this gives: AMOUNT >= 5 and
    // (CORR_INN like '%7701%') and IS_DEBIT = true.
    return joinConditions([
      ...getAmounts('AMOUNT', filter),
      this.getAdditionalSearchFilter(filter, status),
      SearchDocNumber && filterCondition`DOC_NUMBER in (${SearchDocNumber})`,
      Accounts.length > 0 && !isCardTransfer(DocType) && filterCondition`ACC_ID in (${idsOf(filter)})`,
      status === 'decline' && DocType === doc_platpor && "IS_VIEWED='false'",
      status === 'all' &&
        DocType === HistoryDocumentsGroups.SbpB2b &&
        "(DOC_TYPE = 'outgoing_sbp_transfers_b2b' OR DOC_TYPE = 'incoming_sbp_transfers_b2b')",
      this.getAdditionalStatusType(status, statusTypes, DocType),
    ]);
  }

  getAdditionalStatusType(statusType?: string, statuses: string[] = [], docType?: string): string {
    switch (statusType) {
      case 'incoming': {
        if (!statuses.length)
          return "(IS_DEBIT = false or DOC_TYPE = 'doc_payment_request_outgoing' or DOC_TYPE = 'incoming_sbp_transfers_b2b')";
        // The outer bracket that opens here is closed on the next line, so both lines must change
        // together. With "end" among the statuses, each doc_payment_request_outgoing is added,
        // whatever its own status.
        const incoming = filterCondition`((STATUS in (${statuses}) and (IS_DEBIT = false or DOC_TYPE = 'doc_payment_request_outgoing')) `;
        return `${incoming}${statuses.includes('end') ? " OR (DOC_TYPE = 'doc_payment_request_outgoing')" : ''})`;
      }
      case 'outgoing':
        return this.getStatusTypeFilter(statuses, false, docType);
      case 'all':
        return this.getStatusTypeFilter(statuses, true, docType);
      case 'decline':
        return "STATUS='decline'";
      case 'not_signed':
        return "SIGN_STATUS<>2 and STATUS<>'decline' and DOC_TYPE<>'online_statement_lines'";
      case 'in_progress':
        return filterCondition`STATUS in (${statuses.length ? statuses : inProgress})`;
      case 'to_send':
        return "STATUS in ('new', 'imported') and SIGN_STATUS='2'";
      default:
        return '';
    }
  }

  /** The condition for the chosen statuses. Outgoing documents are also limited by their direction. */
  getStatusTypeFilter(statuses: string[], isAll: boolean, _docType?: string): string {
    // Statuses that start with "new_" aren't sent as codes: they stand for "new" with a state of
    // the signature and get conditions of their own below. For example, end and new_signed give
    // ((STATUS in ('end')) or (STATUS = 'new' and SIGN_STATUS = 2)). Another status with this
    // prefix would be dropped.
    const plain = statuses.filter((status) => !status.startsWith('new_'));
    const chosen = joinConditions(
      [
        plain.length > 0 && filterCondition`(STATUS in (${plain}))`,
        statuses.includes('new_signed') && "(STATUS = 'new' and SIGN_STATUS = 2)",
        this.getNewNotSignStatus(statuses),
      ],
      'or',
    );
    // The brackets hold the "or" parts together before "and" is added. Without chosen statuses
    // only the direction is left, or an empty text if isAll is set.
    return joinConditions([chosen && `(${chosen})`, !isAll && 'IS_DEBIT = true']);
  }

  /** Statement lines are left out, as their status is "new" although they are finished. */
  getNewNotSignStatus(statuses: string[]): string {
    return statuses.includes('new_not_signed') ? "(STATUS = 'new' and SIGN_STATUS <> 2 and DOC_TYPE <> 'online_statement_lines')" : '';
  }

  /**
   * Searches the counterparty. In incoming documents that is the payer, so its name is in the fields that otherwise hold the
   * company's own.
   */
  getAdditionalSearchFilter({ DocType, Search }: HistoryFilterModel, statusType?: string): string {
    if (!Search || DocType === card_b2c_transfer) return '';
    const isNumber = isNumberSearch(Search, DocType);
    const [own, other] = isNumber ? ['INN', 'CORR_INN'] : ['FULLNAME', 'CORR_FULLNAME'];
    const like = (field: string) => (isNumber ? `${field} ${filterCondition`like ${containing(Search)}`}` : filterNames(field, Search));
    const isRequest = (sign: string) => `DOC_TYPE ${sign} 'doc_payment_request_outgoing'`;
    // On "incoming" a doc_payment_request_outgoing still has the other party in the CORR_ fields,
    // so it is told apart from the rest by its type. "all" looks in both fields, and tabs that
    // aren't listed here look in the CORR_ field alone.
    const found: Partial<Record<string, string>> = {
      incoming: `(${like(own)} AND ${isRequest('<>')}) OR (${like(other)} AND ${isRequest('=')})`,
      all: `${like(own)} OR ${like(other)}`,
    };
    // A number isn't searched in the description. The outer brackets are needed because the parts
    // are joined with "OR", while the caller adds its other conditions with "and".
    return `(${joinConditions([found[statusType ?? ''] ?? like(other), !isNumber && this.options.mergeSearchWithDescription && filterCondition`DESCRIPTION like ${containing(Search)}`], 'OR')})`;
  }

  /**
   * Unlike getAdditionalV2, this looks for the payee in the same fields on each tab. The search
   * has its own brackets, as it contains an "or" when the description is searched too.
   */
  getAdditionalV1(filter: HistoryFilterModel, statusType?: string): string {
    const { Accounts = [], DocType, Search, SearchDocNumber, StatusType, statusTypes } = filter;
    return joinConditions([
      ...getAmounts('amount', filter),
      Search && DocType !== card_b2c_transfer && `(${searchPayee(Search, DocType, this.options.mergeSearchWithDescription)})`,
      SearchDocNumber && filterCondition`docNumber in ${SearchDocNumber}`,
      Accounts.length > 0 && !isCardTransfer(DocType) && filterCondition`accId in (${idsOf(filter)})`,
      StatusType === 'decline' && DocType === doc_platpor && "isViewed='false'",
      this.getAdditionalStatusTypeV1(statusType ?? StatusType, statusTypes),
    ]);
  }

  /**
   * What has no rule here falls back to the conditions of the counters. That includes
   * "in_progress" without chosen statuses, which then stands for the whole inProgress list.
   */
  getAdditionalStatusTypeV1(statusType?: string, statuses: string[] = []): string {
    if (statusType === 'outgoing') return this.getOutgoingStatusTypeV1(statuses);
    if (statusType === 'not_signed') return "signStatus<>2 and status in ('new', 'imported')";
    if (statusType === 'in_progress' && statuses.length) return filterCondition`status in (${statuses})`;
    return this.getCountAdditionalStatusType(statusType);
  }

  getOutgoingStatusTypeV1(statuses: string[]): string {
    const plain = statuses.filter((status) => !status.startsWith('new_'));
    const chosen = joinConditions(
      [
        plain.length > 0 && filterCondition`(status in (${plain}))`,
        statuses.includes('new_signed') && "(status = 'new' and signStatus = 2)",
        this.getOutgoingNewNotSignStatusV1(statuses),
      ],
      'or',
    );
    // Without chosen statuses the text stays empty, as a pair of empty brackets would be no
    // condition.
    return chosen && `(${chosen})`;
  }

  getOutgoingNewNotSignStatusV1(statuses: string[]): string {
    return statuses.includes('new_not_signed') ? "(status = 'new' and signStatus <> 2)" : '';
  }

  /** The condition for the number on a tab, for one type of documents. */
  getCountAdditional(filter: HistoryFilterModel, statusType?: string, docType = filter.DocType): string {
    const { Accounts = [], Search, SearchDocNumber, StatusType } = filter;
    // For these types the condition on accId is left out. incoming_sbp_transfers_b2b is limited by
    // the account's number in the field acc instead.
    const hasOwnAccount =
      !isCardTransfer(docType) && ![doc_currbuy, doc_currsell, incoming_sbp_transfers_b2b].includes(docType as DocumentTypes);
    const accounts = (field: 'Id' | 'Number') =>
      filterTexts(
        Accounts.map((account) => account[field]),
        ', ',
      );
    return joinConditions([
      ...getAmounts('amount', filter),
      Search && !isCardTransfer(docType) && !isFasterPayment(docType) && searchPayee(Search, docType),
      SearchDocNumber && docType !== incoming_sbp_transfers_b2b && filterCondition`docNumber in ${SearchDocNumber}`,
      Accounts.length > 0 && hasOwnAccount && filterCondition`accId in (${accounts('Id')})`,
      Accounts.length > 0 && docType === incoming_sbp_transfers_b2b && filterCondition`acc in (${accounts('Number')})`,
      statusType === 'decline' && docType === doc_platpor && "isViewed='false'",
      this.getCountAdditionalStatusType(statusType ?? StatusType, docType),
    ]);
  }

  /**
   * A tab without a case adds no condition: its empty text is left out by joinConditions.
   */
  getCountAdditionalStatusType(statusType?: string, docType?: string): string {
    switch (statusType) {
      case 'decline':
        return "status='decline'";
      case 'not_signed':
        // Statement lines have the status "unsigned", but nobody has to sign them: the second condition excludes them.
        return `signStatus<>2 and status<>'decline'${docType === online_statement_lines ? ' and signStatus=2' : ''}`;
      case 'in_progress':
        return filterCondition`status in (${inProgress})`;
      case 'to_send':
        return "status in ('new', 'imported') and signStatus='2'";
      default:
        return '';
    }
  }
}

/**
 * An amount of 0 counts as no limit. The field name stays outside the tagged template, as what is
 * inserted there is treated as a value.
 */
function getAmounts(field: string, { AmountFrom, AmountTo }: HistoryFilterModel): string[] {
  return [AmountFrom ? `${field} ${filterCondition`>= ${AmountFrom}`}` : '', AmountTo ? `${field} ${filterCondition`<= ${AmountTo}`}` : ''];
}

/**
 * Serves the first version and the counters. The counters don't pass withDescription, so they
 * leave the description out.
 */
function searchPayee(search: string, docType?: string, withDescription = false): string {
  const pattern = containing(search);
  if (isNumberSearch(search, docType)) return filterCondition`corrInn like ${pattern}`;
  // The lists shorten the legal form in names, and the bank doesn't.
  return joinConditions([filterNames('corrFullname', search), withDescription && filterCondition`description like ${pattern}`], 'or');
}

/** Digits are searched as an INN, except for foreign payees, who have none. */
export function isNumberSearch(search: string, docType?: string): boolean {
  // There must be at least one digit and nothing else: "7701" is a number, while "7701 A" and an
  // empty text are not.
  return /^\d+$/.test(search) && docType !== doc_platpor_curr;
}

function idsOf({ Accounts = [] }: HistoryFilterModel) {
  return filterIds(Accounts.map(({ Id }) => Id));
}
