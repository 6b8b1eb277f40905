import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

/** Actions that aren't possible for several documents together. */
const TotalActionExeptions: string[] = [
  DocumentActions.view,
  DocumentActions.copy,
  DocumentActions.update,
  DocumentActions.create_template,
  DocumentActions.create_opposite,
  DocumentActions.create_without_doc,
  DocumentActions.delete_sign,
  DocumentActions.request_cancel,
];

/** The selected documents of a history, with the actions for them. */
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

  /** The selected documents that allow an action. Not all may: with two signatories, some can already have the user's signature. */
  offering(action?: string): HistoryItemViewModel[] {
    return this.documents.filter(({ Actions }) => Actions.some(({ Value }) => Value === action));
  }
}
