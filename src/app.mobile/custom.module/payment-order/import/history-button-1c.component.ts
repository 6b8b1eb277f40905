import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { HistoryListService } from 'corvane/history/history-list.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { ExchangedPayments, PaymentImportService, RefusedPayment } from 'corvane/payment-order/exchange/payment-import.service';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { FileImport } from 'src/app.mobile/shared/file-import';

/** How many refusals are listed in the message. */
const mostReasons = 5;

/** Creates payments from a file that an accounting program has written. The button that starts it belongs to the page. */
@Component({
  selector: 'history-button-1c',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <input #picker type="file" accept=".txt" hidden tabindex="-1" [attr.aria-label]="'Файл' | translate" (change)="take(picker)" />
  `,
})
export class HistoryButton1cComponent extends FileImport {
  constructor(
    private readonly _import: PaymentImportService,
    private readonly _historyList: HistoryListService,
  ) {
    super();
  }

  protected override load(file: File): void {
    const work = this._notices.follow();
    this.isBusy = true;
    this._import
      .read(file)
      .pipe(finalize(() => (this.isBusy = false)))
      .subscribe({
        next: (found) => work.isHere() && this._ask(found, work),
        error: (failure) => work.isHere() && this._modals.showError(failure),
      });
  }

  private _ask(found: ExchangedPayments | undefined, work: CompanyWork): void {
    const { known = 0, orders = [] } = found ?? {};
    if (!orders.length) {
      const reason = known ? 'Все платежи из этого файла уже загружены' : 'В файле нет новых платежей с ваших счетов';
      this._modals.showError(found ? reason : 'Это не файл с платежами из 1С');
      return;
    }
    const sum = orders.reduce((total, { Amount = 0 }) => total + Amount, 0);
    const lines = [`Платежей в файле: ${orders.length}, на сумму ${numberSeparator(sum)} ₽`];
    if (known) lines.push(`Ещё столько уже загружены раньше: ${known}`);
    this._modals
      .ask({ title: 'Загрузить платежи из файла?', text: lines.join('<br>'), yes: 'Загрузить' })
      .subscribe((agrees) => agrees && this._save(orders, work));
  }

  private _save(orders: DocumentPaymentOrderModel[], work: CompanyWork, isAgain = false): void {
    this.isBusy = true;
    const page = new OpenPage();
    const wait = this._modals.showStatic('Загружаем платежи');
    const saving = isAgain ? this._import.saveMissing(orders, work) : this._import.save(orders, work);
    saving
      .pipe(
        finalize(() => {
          this.isBusy = false;
          wait?.instance.closeLayer?.();
        }),
      )
      .subscribe((refused) => {
        this._tell(orders.length, refused, work);
        // The new payments wait among the documents to be signed. A user who has gone to another page meanwhile stays there.
        if (refused.length === orders.length || !page.isHere) return;
        this._historyList.selectedTab$.next('sign');
        void this._router.navigateByUrl('/cabinet/documents');
      });
  }

  private _tell(count: number, refused: RefusedPayment[], work: CompanyWork): void {
    const result = `${this.getText('Загружено платежей:')} ${count - refused.length} ${this.getText('из')} ${count}`;
    if (!work.isHere() || !refused.length) work.tell(result);
    else {
      const doubts = refused.filter(({ isInDoubt }) => isInDoubt).length;
      const reasons = refused
        .filter(({ isInDoubt }) => !isInDoubt)
        .slice(0, mostReasons)
        .map(({ order, reason }) => escapeHtml(`№ ${order.DocNumber ?? ''}: ${this.getText(reason || ' ')}`));
      if (doubts) reasons.push(`${this.getText('Банк не ответил. Неизвестно, загружены ли ещё платежи:')} ${doubts}`);
      this._modals
        .ask({ title: 'Обратите внимание', text: [result, ...reasons].join('<br>'), yes: 'Повторить', no: 'Закрыть' })
        .pipe(filter(Boolean))
        // The others are already there, and perhaps some of those without an answer.
        .subscribe(() =>
          this._save(
            refused.map(({ order }) => order),
            work,
            true,
          ),
        );
    }
  }
}
