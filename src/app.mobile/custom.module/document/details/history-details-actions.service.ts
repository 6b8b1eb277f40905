import { Injectable } from '@angular/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { documentActs } from 'corvane/document/apply-document-action';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';

/** The pages to which the forms of these actions belong. */
const pageOf: Partial<Record<string, string>> = {
  [DocumentActions.create_opposite]: pageAddresses.newPayment,
  [DocumentActions.create_regular]: pageAddresses.regularPayment,
  [DocumentActions.create_template]: pageAddresses.templates,
  [DocumentActions.create_template_without_doc]: pageAddresses.templates,
  [DocumentActions.create_without_doc]: pageAddresses.newPayment,
};

/** Removes the actions that the details page can't offer. */
@Injectable()
export class HistoryDetailsActionsService {
  constructor(
    private readonly _pages: ExistingPagesService,
    private readonly _starts: PossibleStartsService,
  ) {}

  /**
   * Only a kind with a form can be changed. The bank copies one without, but none whose form it has closed with the section or hidden from
   * the company.
   */
  async filterActions(item: HistoryItemViewModel): Promise<void> {
    const form = getRouteToDocument(item.Model, false, 'update', item.Id)?.join('/');
    // All at once, as each question may have to wait for the menu.
    const pages = [form, ...item.Actions.map(({ Action }) => pageOf[Action])];
    const [isFormClosed, ...areClosed] = await Promise.all(pages.map((page) => page !== undefined && this._isClosed(page)));
    const missing: string[] = [
      ...(form === undefined || isFormClosed ? [DocumentActions.update] : []),
      ...(isFormClosed ? [DocumentActions.copy] : []),
    ];
    item.Actions = item.Actions.filter(
      ({ Action }, index) => documentActs.includes(Action) && !missing.includes(Action) && !areClosed[index],
    );
  }

  private async _isClosed(page: string): Promise<boolean> {
    return (await this._starts.isHidden(page)) || !(await this._pages.has(page));
  }
}
