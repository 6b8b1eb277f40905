/*
 * Draws a claim with the common item view and runs its actions through the base class. The one
 * addition is the cancelling letter: after the base has handled the action, the app moves to the
 * page for a new letter, with the claim's data in the query.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { SigningService } from 'corvane/signing/signing.service';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** Opens a letter that asks the bank's currency control to cancel a claim. */
const cancelByLetter = 'send_mail_cancel';

/** A claim. */
@Component({
  selector: 'history-item-order',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent],
  template: `
    @if (Model) {
      <history-item-view [model]="Model" [loading]="IsActing" [showDetails]="showDetails" (toAction)="toAction($event)" />
    }
  `,
})
export class HistoryItemOrderCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /**
   * The base keeps the document route resolver as `_router`, so Angular's own router is held under
   * another name.
   */
  constructor(
    router: ITemplateRouteResolver,
    signing: SigningService,
    private readonly _pages: Router,
  ) {
    super(router, signing);
  }

  /**
   * The base sees every action first, the letter included. Without a model there is nothing to
   * write about, so no page opens.
   */
  override toAction(action: string): void {
    super.toAction(action);
    if (action !== cancelByLetter || !this.Model) return;
    const { DocDateString, DocType, Id, Model } = this.Model;
    const queryParams = {
      contractNumber: (Model as { ContractNumber?: string } | undefined)?.ContractNumber,
      contractDate: DocDateString,
      mailType: MailTypeCodes.CurrencyControl,
      action,
      doc_type: DocType,
      doc_id: Id,
      mode: 'cancel',
    };
    // Angular leaves undefined query parameters out of the URL, so a claim without a contract
    // number simply lacks `contractNumber`.
    void this._pages.navigate(['/cabinet/mail/new-mail/'], { queryParams });
  }
}
