/*
 * Reports that a template was saved and shows the payment created with it. The route gives the
 * identity of the payment and the query gives the template's name, so the name can be shown before
 * the payment is read, and also when that fails. The reading starts on init, and its value feeds
 * the status, the sum and the purpose. The button leads on to the history.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { HistoryService } from 'corvane/history/history.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

/** The result of a form that has created both a template and a payment. */
@Component({
  selector: 'template-payment-order-success',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomIconComponent, KwNavigateBarModule, LoadStateComponent, MoneyComponent, TranslatePipe],
  template: `
    <kw-content [hideImageBg]="true">
      <page-content>
        <app-custom-icon name="success" width="64" height="64" />
        <p>{{ 'Шаблон' | translate }} «{{ templateName }}» {{ 'сохранен' | translate }}</p>
        <kw-load-state failedText="Не удалось прочитать платёж" [of]="reading">
          @if (reading.value; as payment) {
            <p>{{ getStatus(payment) | translate }}</p>
            <kw-money class="sum" [amount]="payment.Amount" [currency]="payment.CurrCodeIso" />
            <p class="purpose">{{ payment.Description }}</p>
          }
        </kw-load-state>
        <app-custom-button (click)="toOperations()">{{ 'Операции' | translate }}</app-custom-button>
      </page-content>
    </kw-content>
  `,
  styleUrl: './template-payment-order-success-mobile.component.scss',
})
export class TemplatePaymentOrderSuccessMobileComponent implements OnInit {
  /**
   * The function uses _identity, which the constructor sets only after the field initializers have
   * run, so reading must not begin here. The cast checks nothing at run time: the route has to
   * name a payment order.
   */
  protected readonly reading = new Reading(() =>
    this._history.getDocument(this._identity, false).pipe(map((payment) => payment as DocumentPaymentOrderModel)),
  );
  protected readonly templateName: string;
  private readonly _identity: DocumentIdentity;

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _history: HistoryService,
    private readonly _router: Router,
  ) {
    const { docId: id, docModule, docType } = snapshot.params;
    // The address calls the id docId, while the identity expects id; the renaming above bridges
    // the two.
    this._identity = DocumentIdentity.fromDto({ docModule, docType, id });
    // Without the parameter the quotes on the page stay empty instead of showing "undefined".
    this.templateName = snapshot.queryParams['template'] ?? '';
  }

  ngOnInit(): void {
    this.reading.read();
  }

  /**
   * Chooses the text by how far the payment has come. Completion is tested first, so a completed
   * payment gets its text whatever its Status is; the template translates the result.
   */
  protected getStatus({ Status: { Complete, Status } }: DocumentPaymentOrderModel): string {
    if (Complete) return 'Платеж проведен';
    // A payment that is still with its author waits for signatures; any other that isn't complete
    // counts as sent to the bank.
    return isWithAuthor(Status) ? 'Платеж сохранен для дальнейшего подписания.' : 'Платеж отправлен в банк';
  }

  protected toOperations(): void {
    // Replaces this page in the browser's history, so that "back" from the operations doesn't
    // return to the result.
    void this._router.navigateByUrl(pageAddresses.history, { replaceUrl: true });
  }
}
