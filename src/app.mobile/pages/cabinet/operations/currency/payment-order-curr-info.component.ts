/*
 * Shows a short summary of a payment in a foreign currency, with its amount, payee and table of
 * details. The base class reads the record through find, which turns the id in the address into a
 * request to the history. Once the record is there, the template shows it, along with a button
 * that hands the same record over to the page with the full document.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { HistoryService } from 'corvane/history/history.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DocumentPaymentOrderCurrModel } from 'corvane/payment-order-curr/document-payment-order-curr.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** The details of a payment in a foreign currency. Its actions are on the common page of documents. */
@Component({
  selector: 'payment-order-curr-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    HistoryItemDetailTableComponent,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Валютный перевод" emptyText="Перевод не найден" [of]="reading">
      @if (record) {
        <app-container-with-shadow>
          <kw-money [amount]="record.Amount" [currency]="record.CurrCodeIso" />
          <p>{{ record.CorrFullname }}</p>
          <history-item-detail-table [model]="record.createDetailsTable()" [clientId]="record.clientId" />
        </app-container-with-shadow>
        <app-custom-button (click)="openDocument(record)">{{ 'Подробнее' | translate }}</app-custom-button>
      }
    </app-page>
  `,
  styles: `
    kw-money {
      font: var(--font-title);
    }

    p {
      margin: var(--space-2) 0 var(--space-4);
      overflow-wrap: anywhere;
    }

    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class PaymentOrderCurrInfoComponent extends RecordPage<DocumentPaymentOrderCurrModel> {
  constructor(
    private readonly _history: HistoryService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    super();
  }

  /**
   * This only builds the request and passes it on without subscribing, so loading is left to the
   * base class. The result may be undefined, which is why the template tests the record before it
   * reads any field.
   */
  protected find(): Observable<DocumentPaymentOrderCurrModel | undefined> {
    // The route calls the parameter docId, while the request expects Id, so it is renamed here.
    const { docId: Id } = this._route.snapshot.params;
    // The type is fixed, and so is the module below. Only the id varies, so an address can't make
    // this page ask for a document of another type.
    const { doc_platpor_curr: DocType } = DocumentTypes;
    return this._history.getDocument({ DocModule: DocumentModules.rozuvoz_curr, DocType, Id }, false);
  }

  /**
   * The button sits inside the template's test for a record, so a click always passes a loaded
   * payment.
   */
  protected openDocument(payment: DocumentPaymentOrderCurrModel): void {
    this._documents.toDetailDocument(payment);
  }
}
