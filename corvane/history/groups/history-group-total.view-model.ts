import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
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

/** The chosen documents of a history, and what all of them offer. */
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
    const [first, ...others] = this.documents;
    const isCommon = ({ Value }: HistoryItemActionViewModel) =>
      !TotalActionExeptions.includes(Value ?? '') && others.every(({ Actions }) => Actions.some((action) => action.Value === Value));
    this.Actions = (first?.Actions ?? []).filter(isCommon);
  }

  getIdentities(): Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id' | 'clientId'>[] {
    return this.documents.map(({ clientId, DocModule, DocType, Id }) => ({ clientId, DocModule, DocType, Id }));
  }
}
