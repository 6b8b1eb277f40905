/*
 * Looks up one outgoing payment by the id in the address and shows its state with the actions that
 * fit it. RecordPage holds the found record; this class tells it how to find the payment through
 * find and whether it is still in progress through isUnderWay. The getters read the current record
 * each time, so a newer status shows without being copied. Opening, printing and returning to the
 * merchant are passed on to services.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isAtWork, isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SbpOuntgoingPaymentOrderModel } from 'corvane/sbp-b2b/outgoing/sbp-ountgoing-payment-order.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { SbpLogoComponent } from '../sbp-logo.component';

/** The result of a payment by a QR code or a link. */
@Component({
  selector: 'sbp-payment-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    FormatAccountNumberPipe,
    KeyValueComponent,
    MoneyComponent,
    NotificationAlertComponent,
    PageComponent,
    SbpLogoComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-payment-info.component.html',
  styleUrl: './sbp-payment-info.component.scss',
})
export class SbpPaymentInfoComponent extends RecordPage<SbpOuntgoingPaymentOrderModel> {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _actions: ITemplateRouteResolver,
    private readonly _links: LinkOpenerService,
  ) {
    super();
  }

  /**
   * Another name for the inherited record, not a copy. It can be undefined, so code that uses it
   * has to allow for a payment that isn't there.
   */
  get Model(): SbpOuntgoingPaymentOrderModel | undefined {
    return this.record;
  }

  get statusCaption(): string {
    // Takes the whole Status object, unlike the checks below, which need only the value inside it.
    // Without a record the caption is empty.
    return this.Model ? getMergedStatusCaption(this.Model.Status, false) : '';
  }

  protected find(): Observable<SbpOuntgoingPaymentOrderModel | undefined> {
    // The id is the one that SbpOutgoingPaymentComponent puts into the address after a payment.
    // Module and type have to match outgoing transfers, since the id alone doesn't tell what kind
    // of document is wanted.
    const request = new DocumentDetailsRequestModel({
      docModule: DocumentModules.rozuvoz,
      docType: DocumentTypes.outgoing_sbp_transfers_b2b,
      ids: this._route.snapshot.params['id'],
    });
    // Only the first document of the answer counts. An empty array gives undefined, and so does a
    // document of another class, because instanceof accepts only real instances of the payment
    // model and not plain objects of the same shape.
    return this._documents
      .getDocumentByIds(request, false)
      .pipe(map(([payment]) => (payment instanceof SbpOuntgoingPaymentOrderModel ? payment : undefined)));
  }

  /** Reads the status again every few seconds, as such a payment is done quickly. */
  protected override isUnderWay({ Status: { Status } }: SbpOuntgoingPaymentOrderModel): boolean {
    // Once this turns false, the payment no longer counts as being in progress, so a status that
    // isAtWork doesn't cover is taken as settled for this page.
    return isAtWork(Status);
  }

  /** The payment can still be signed and sent on the document's page. */
  get isWithAuthor(): boolean {
    // Both conditions must hold: a payment whose status is with the author still gives false while
    // its actions show that others have to act first.
    return isWithAuthor(this.Model?.Status.Status) && !isAwaitingOthers(this.Model?.Actions);
  }

  openDocument(): void {
    // The resolver needs a whole document to find its page, so without a record nothing happens.
    if (this.Model) this._actions.toDetailDocument(this.Model);
  }

  print(): void {
    // Printing needs only the id, so unlike openDocument this call isn't held back when there is
    // no record.
    this._actions.printDocument(this.Model?.Id ?? '');
  }

  /** The merchant's page, where the payer is expected after the payment. */
  backToStore(): void {
    this._links.openInBrowser(this.Model?.RedirectUrl ?? '');
  }
}
