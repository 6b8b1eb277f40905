import { Observable } from 'rxjs';

import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';

/** Where a form starts from. Features read keys of their own. */
export interface DocumentFormConfig {
  templateId?: DocumentId;
  docId?: DocumentId;
  /** Changes the document instead of copying it. */
  editMode?: boolean;
  [key: string]: unknown;
}

/** Saves the document of a form, and asks the user about what the server warns of. */
export abstract class DocumentFormManagerBaseService {
  constructor(
    protected readonly _confirmationManager: ConfirmationManagerBaseService,
    protected readonly _historyService: HistoryService,
  ) {}

  /** Every list that shows the document reads anew. */
  updateHistory(model: Pick<DocumentCreateFormViewModel, 'Id' | 'DocType'>): void {
    this._historyService.updateDocument({ id: model.Id, docType: model.DocType });
  }

  protected _confirmWarnings<TModel extends DocumentCreateFormViewModel>(
    save: (model: TModel) => Observable<DocumentBaseModel>,
    model: TModel,
    isCancelEvent: boolean,
  ): Observable<DocumentBaseModel | null> {
    return isCancelEvent
      ? this._confirmationManager.handleWarnings(save, model, true)
      : this._confirmationManager.handleWarnings(save, model);
  }
}
