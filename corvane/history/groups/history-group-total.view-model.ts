import type { DocumentId } from 'corvane/document/core/document-identity';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

/** These concern one document at a time. */
const TotalActionExeptions = [
  'view',
  'copy',
  'update',
  'create_template',
  'create_opposite',
  'create_without_doc',
  'delete_sign',
  'request_cancel',
];

/** The chosen documents of a history, and what can be done with some of them. */
export class HistoryGroupTotalViewModel {
  DocIds: DocumentId[] = [];
  Actions: HistoryItemActionViewModel[] = [];
  CountLength = 0;
  IsAllSelected = false;
  documents: HistoryItemViewModel[] = [];

  onSelectedChange(selected: HistoryItemViewModel[], isAllSelected: boolean): void {
    this.documents = selected.filter(({ DocModule, Id }) => Id && DocModule);
    this.DocIds = this.documents.map(({ Id }) => Id);
    this.CountLength = this.DocIds.length;
    this.IsAllSelected = isAllSelected;
    const actions = this.documents.flatMap(({ Actions }) => Actions).filter(({ Value }) => !TotalActionExeptions.includes(Value ?? ''));
    this.Actions = [...new Map(actions.map((action) => [action.Value, action])).values()];
  }

  /** In companies with two signatories some of them bear the user's signature already. */
  offering(action?: string): HistoryItemViewModel[] {
    return this.documents.filter(({ Actions }) => Actions.some(({ Value }) => Value === action));
  }
}
