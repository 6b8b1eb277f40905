import { Injectable } from '@angular/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { documentActs } from 'corvane/document/apply-document-action';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';

/** Removes the actions that the details page can't offer. */
@Injectable()
export class HistoryDetailsActionsService {
  constructor(private readonly _pages: ExistingPagesService) {}

  /** Only a kind with a form can be changed. The bank copies one without, but none whose form it has closed with the section. */
  async filterActions(item: HistoryItemViewModel): Promise<void> {
    const form = getRouteToDocument(item.Model, false, 'update', item.Id)?.join('/');
    const hasForm = form !== undefined && (await this._pages.has(form));
    const isClosed = form !== undefined && !hasForm;
    const missing: string[] = [...(hasForm ? [] : [DocumentActions.update]), ...(isClosed ? [DocumentActions.copy] : [])];
    item.Actions = item.Actions.filter(({ Action }) => documentActs.includes(Action) && !missing.includes(Action));
  }
}
