/*
 * Reports that a template was saved and shows the payment created with it, keeping the state of
 * the reading in its own fields. The constructor takes the identity and the template's name from
 * the address, and load then fetches the payment on init and on each retry. An absent payment
 * means loading, unless hasFailed is set. The name doesn't depend on the reading, so it shows in
 * every state. Leaving the page stops a reading that still runs.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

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

/** A form has made two things at once: a template, and the payment that it describes. */
@Component({
  selector: 'template-payment-order-success',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomIconComponent, KwNavigateBarModule, LoadStateComponent, MoneyComponent, TranslatePipe],
  template: `
    <kw-content [hideImageBg]="true">
      <page-content>
        <app-custom-icon name="success" width="64" height="64" />
        <p>{{ 'Шаблон' | translate }} «{{ templateName }}» {{ 'сохранен' | translate }}</p>
        <kw-load-state failedText="Не удалось прочитать платёж" [loading]="!payment" [failed]="hasFailed" (retry)="load()">
          @if (payment) {
            <p>{{ status | translate }}</p>
            <kw-money class="sum" [amount]="payment.Amount" [currency]="payment.CurrCodeIso" />
            <p class="purpose">{{ payment.Description }}</p>
          }
        </kw-load-state>
        <app-custom-button (click)="toOperations()">{{ 'Операции' | translate }}</app-custom-button>
      </page-content>
    </kw-content>
  `,
  styleUrl: './template-payment-order-success.page.scss',
})
export class TemplatePaymentOrderSuccessMobileComponent implements OnInit, OnDestroy {
  /**
   * Stays undefined until a reading succeeds; the page draws the details only when it is set.
   */
  payment?: DocumentPaymentOrderModel;
  hasFailed = false;

  protected readonly templateName: string;
  private readonly _identity: DocumentIdentity;
  /**
   * Kept only so that the reading can be stopped when the page goes.
   */
  private _reading?: Subscription;

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _history: HistoryService,
    private readonly _router: Router,
  ) {
    const { docId: id, docModule, docType } = snapshot.params;
    this._identity = DocumentIdentity.fromDto({ docModule, docType, id });
    // A missing name becomes an empty text, so "undefined" never appears between the quotes.
    this.templateName = snapshot.queryParams['template'] ?? '';
  }

  /**
   * May be used only once payment is set, since it reads Status without a check; the template asks
   * for it inside the block that tests payment.
   */
  protected get status(): string {
    const { Complete, Status } = this.payment!.Status;
    // Completion outweighs Status: only a payment that isn't complete is judged by whether it is
    // still with its author.
    if (Complete) return 'Платеж проведен';
    return isWithAuthor(Status) ? 'Платеж сохранен для дальнейшего подписания.' : 'Платеж отправлен в банк';
  }

  ngOnInit(): void {
    this.load();
  }

  ngOnDestroy(): void {
    // Does nothing if the reading has already ended; otherwise its late result would reach a
    // destroyed component.
    this._reading?.unsubscribe();
  }

  /**
   * Serves the first reading and the retry button alike.
   */
  load(): void {
    // Cleared before the request, so that after a failure the page goes back to its loading state
    // instead of keeping the error on screen.
    this.hasFailed = false;
    this._reading = this._history.getDocument(this._identity, false).subscribe({
      // The cast is for the compiler only; the fields shown on the page rely on the route naming a
      // payment order.
      next: (payment) => (this.payment = payment as DocumentPaymentOrderModel),
      error: () => (this.hasFailed = true),
    });
  }

  protected toOperations(): void {
    // Takes this page's place in the browser's history, so "back" skips the result.
    void this._router.navigateByUrl(pageAddresses.history, { replaceUrl: true });
  }
}
