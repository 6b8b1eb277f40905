import { Injectable } from '@angular/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { documentActs } from 'corvane/document/apply-document-action';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';

/** Knows which of a document's actions its details page can offer. */
@Injectable()
export class HistoryDetailsActionsService {
  constructor(private readonly _pages: ExistingPagesService) {}

  /** A document is changed in its form, and not every kind has one. */
  async filterActions(item: HistoryItemViewModel): Promise<void> {
    const form = getRouteToDocument(item.Model, false, 'update', item.Id)?.join('/');
    const hasForm = form !== undefined && (await this._pages.has(form));
    item.Actions = item.Actions.filter(({ Action }) => documentActs.includes(Action) && (hasForm || Action !== DocumentActions.update));
  }
}
