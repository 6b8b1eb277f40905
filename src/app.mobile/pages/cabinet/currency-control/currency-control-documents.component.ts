/*
 * Shows the history list narrowed to the document types of currency control and opens the document
 * that the user picks. The page itself holds no documents: it passes `options` down, tells the
 * list when it is entered and left, and hands the selection to the route resolver.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ContractHistoryListMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-history-list-mobile.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The company's documents for currency control. */
@Component({
  selector: 'currency-control-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractHistoryListMobileComponent, PageComponent],
  template: `
    <app-page title="Документы валютного контроля" urlBack="/cabinet/currency-control"
      ><contract-history-list [options]="options" (selectDocumentChange)="selectDocument($event)"
    /></app-page>
  `,
})
export class CurrencyControlDocumentsComponent {
  /**
   * Undefined until the view exists, so the page events call it optionally.
   */
  @ViewChild(ContractHistoryListMobileComponent) private readonly _list?: ContractHistoryListMobileComponent;

  /**
   * A document type that is missing here isn't asked for in this list, so a new kind of claim has
   * to be added. The object is created once per page, which keeps the input's reference unchanged
   * between change detections.
   */
  protected readonly options = {
    docType: [
      DocumentTypes.dealpass_contr_181,
      DocumentTypes.dealpass_cred_181,
      DocumentTypes.dealpass_change_181,
      DocumentTypes.inq_conf_181,
      DocumentTypes.inq_curr_181,
      DocumentTypes.inq_statement_181,
      DocumentTypes.request_fill_spd,
      DocumentTypes.doc_transit_pay_doc,
    ],
  };

  constructor(private readonly _documents: ITemplateRouteResolver) {}

  ionViewWillEnter(): void {
    this._list?.enter();
  }

  ionViewWillLeave(): void {
    this._list?.leave();
  }

  /**
   * The resolver picks the address from the document, so this page needs no knowledge of the
   * separate forms.
   */
  protected selectDocument(document: DocumentBaseModel): void {
    this._documents.toDetailDocument(document);
  }
}
