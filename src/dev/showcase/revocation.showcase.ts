/*
 * Shows the withdrawal of a payment when loaded and while loading, and the cancellation of a cash
 * order. The first frame is started from ngOnInit and asks the stub DocumentService for its
 * document, while the second frame's component gets no initialize call here. The cash order skips
 * loading and is passed in directly.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { NEVER, of } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { CancelDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-document-create-mobile.component';
import { CancelDocumentComponent } from 'corvane/document/cancel-document/cancel-document.component';
import { RevokedDocument } from 'corvane/document/cancel-document/revoked-document';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { DevStateComponent } from '../dev-state.component';

const payment = Object.assign(new DocumentTransferBaseModel(), {
  AccId: 1,
  AccNumber: '40702810500000001234',
  Amount: 125_000.5,
  FullName: 'ООО «Северный ветер»',
  Description: 'Оплата по договору № 17 от 12.03.2026 за поставку оборудования, в том числе НДС 20%',
});
// Merged into the Status object that the model already has, which keeps its class. Putting Status
// in the literal above would replace that object with a plain one.
Object.assign(payment.Status, { Status: DocumentStatuses.in_progress, StatusCaption: 'В обработке' });

/**
 * The document stub answers at once when the first id is truthy. Otherwise it returns NEVER, which
 * neither emits nor completes, so a caller stays in its waiting state; an id of 0 would end up
 * there too. Services given as empty objects satisfy injection only, and calling a method on them
 * throws.
 */
@Component({
  selector: 'revocation-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CancelDocumentComponent, CancelDocumentCreateMobileComponent, DevStateComponent],
  providers: [
    { provide: DocumentService, useValue: { getDocumentByIds: ({ Ids }: { Ids: unknown[] }) => (Ids[0] ? of([payment]) : NEVER) } },
    { provide: ProductService, useValue: { getProductById: () => of({ Currency: 'RUB' }) } },
    { provide: IModalService, useValue: {} },
    { provide: HistoryService, useValue: {} },
    { provide: ConfirmationManagerBaseService, useValue: {} },
  ],
  template: `
    <dev-state name="Отзыв платежа"><cancel-document-create #revocation /></dev-state>
    <dev-state name="Загрузка"><cancel-document-create /></dev-state>
    <dev-state name="Заказ наличных"><cancel-document [Document]="cashOrder" /></dev-state>
  `,
})
export class RevocationShowcaseComponent implements OnInit {
  /**
   * A static query is resolved before ngOnInit, which needs the component there. It works because
   * the element is not inside a conditional block.
   */
  @ViewChild('revocation', { static: true }) protected revocation!: CancelDocumentCreateMobileComponent;

  /**
   * Object.assign returns its target, so this Status is the payment's own object and a change to
   * one shows in the other. Months count from zero, so 11 makes the date 28 December 2026.
   */
  protected readonly cashOrder: RevokedDocument = {
    Status: Object.assign(payment.Status, {}),
    AccNumber: '40702810500000001234',
    FullName: 'ООО «Северный ветер»',
    orderAmount: 300_000,
    orderDate: new Date(2026, 11, 28),
  };

  ngOnInit(): void {
    this.revocation.initialize(new DocumentIdentity(undefined, undefined, 1));
  }
}
