import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, expand, retry, Subscription, switchMap, timer } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SbpOuntgoingPaymentOrderModel } from 'corvane/sbp-b2b/outgoing/sbp-ountgoing-payment-order.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { SbpLogoComponent } from '../sbp-logo.component';

const lookPause = 3000;
const mostRetries = 20;
const { accept, in_progress, send } = DocumentStatuses;
const underWay: (DocumentStatuses | undefined)[] = [accept, in_progress, send];

/** What has become of a payment by a QR code or a link. */
@Component({
  selector: 'sbp-payment-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    FormatAccountNumberPipe,
    KeyValueComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    NotificationAlertComponent,
    SbpLogoComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-payment-info.component.html',
  styleUrl: './sbp-payment-info.component.scss',
})
export class SbpPaymentInfoComponent implements OnDestroy {
  Model?: SbpOuntgoingPaymentOrderModel;
  errorText = '';

  private _visit?: Subscription;
  private _reading?: Subscription;

  constructor(
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
    private readonly _documents: DocumentService,
    private readonly _actions: ITemplateRouteResolver,
    private readonly _links: LinkOpenerService,
    private readonly _back: GoBackService,
  ) {}

  get statusCaption(): string {
    return this.Model ? getMergedStatusCaption(this.Model.Status, false) : '';
  }

  ionViewWillEnter(): void {
    this._visit = this._back.goBackEvent.subscribe(() => this.back());
    this.load();
  }

  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
    this._reading?.unsubscribe();
  }

  ngOnDestroy(): void {
    this._visit?.unsubscribe();
    this._reading?.unsubscribe();
  }

  load(): void {
    this.errorText = '';
    this._reading?.unsubscribe();
    const request = new DocumentDetailsRequestModel({
      docModule: DocumentModules.rozuvoz,
      docType: DocumentTypes.outgoing_sbp_transfers_b2b,
      ids: this._route.snapshot.params['id'],
    });
    const read = () => this._documents.getDocumentByIds(request, false);
    // The payee has the money within seconds. A look that fails is followed by the next one.
    const lookAgain = () =>
      timer(lookPause).pipe(
        switchMap(() => read()),
        retry({ count: mostRetries, delay: lookPause }),
      );
    this._reading = read()
      .pipe(expand(([payment]) => (underWay.includes(payment?.Status.Status) ? lookAgain() : EMPTY)))
      .subscribe({
      next: ([payment]) => {
        if (payment instanceof SbpOuntgoingPaymentOrderModel) this.Model = payment;
        else this.errorText = 'Перевод не найден';
      },
      error: (failure) => {
        // What is on show is still true of its moment.
        if (!this.Model) this.errorText = ErrorModel.safeCast(failure).ErrorText || 'Не удалось загрузить перевод';
      },
    });
  }

  /** Whoever made it may still sign and send it there. */
  get isWithAuthor(): boolean {
    return isWithAuthor(this.Model?.Status.Status);
  }

  openDocument(): void {
    if (this.Model) this._actions.toDetailDocument(this.Model);
  }

  print(): void {
    this._actions.printDocument(this.Model?.Id ?? '');
  }

  /** The merchant waits for the payer there. */
  backToStore(): void {
    this._links.openInBrowser(this.Model?.RedirectUrl ?? '');
  }

  back(): void {
    void this._router.navigateByUrl('/cabinet/payments');
  }
}
