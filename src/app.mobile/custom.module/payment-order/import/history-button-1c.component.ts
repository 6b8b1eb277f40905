/*
 * Takes a chosen file through reading, a question to the user, saving and a report. Each step
 * starts from the answer to the one before it, and the same `work` object goes through all of them
 * to tell whether the result may still be shown here. Orders that failed can be sent again from
 * the report, which leads back to the saving step with only those orders. The texts and the
 * service both depend on `isCurrency`, while the steps are the same for either kind.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, finalize } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Money } from 'corvane/core/models/money';
import { amountToPrintable, calculateBalances } from 'corvane/core/utils/amount.utils';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import type { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { HistoryListService } from 'corvane/history/history-list.service';
import { ExchangedPayments, OrderImportService, RefusedPayment } from 'corvane/payment-order/exchange/order-import.service';
import { PaymentImportService } from 'corvane/payment-order/exchange/payment-import.service';
import { CurrencyImportService } from 'corvane/payment-order-curr/exchange/currency-import.service';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { FileImport } from 'src/app.mobile/shared/file-import';

type Order = DocumentTransferBaseModel & { CurrCodeIso?: string };

/** How many refusals are listed in the message. */
const mostReasons = 5;

const ruble = {
  none: 'В файле нет новых платежей с ваших счетов',
  elsewhere: 'В этом файле валютные переводы. Загрузите его кнопкой «Импорт валютного перевода из 1С»',
};
/**
 * Typed by the ruble texts, so a key added there has to be added here too before the code
 * compiles.
 */
const currency: typeof ruble = {
  none: 'В файле нет новых валютных переводов с ваших счетов',
  elsewhere: 'В этом файле рублёвые платежи. Загрузите его кнопкой «Импорт из 1С»',
};

/**
 * Creates payments from a file that an accounting program has written: ruble payments, or with `isCurrency` currency transfers. The
 * button that starts it belongs to the page.
 */
@Component({
  selector: 'history-button-1c',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <input #picker type="file" accept=".txt" hidden tabindex="-1" [attr.aria-label]="'Файл' | translate" (change)="take(picker)" />
  `,
})
export class HistoryButton1cComponent extends FileImport {
  @Input({ transform: booleanAttribute }) isCurrency = false;

  constructor(
    private readonly _payments: PaymentImportService,
    private readonly _historyList: HistoryListService,
    private readonly _transfers: CurrencyImportService,
  ) {
    super();
  }

  private get _import(): OrderImportService {
    // The cast goes through `unknown`, so the compiler doesn't check that the currency service
    // fits. A change to how `read`, `save` or `saveMissing` is called here has to suit both
    // services.
    return (this.isCurrency ? this._transfers : this._payments) as unknown as OrderImportService;
  }

  protected override load(file: File): void {
    // Taken before the reading starts, as `isHere` has to compare with the state at that moment.
    // If it is false when the answer comes, both the result and the error are dropped.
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
    // The defaults let an undefined `found` pass as a file without orders. The messages below tell
    // the two apart.
    const { hasOthers, known = 0, orders = [] } = found ?? {};
    if (!orders.length) {
      const { elsewhere, none } = this.isCurrency ? currency : ruble;
      // Known payments come first: with 3 known ones and others of the wrong kind, the user reads
      // that all are already loaded.
      const reason = known ? 'Все платежи из этого файла уже загружены' : hasOthers ? elsewhere : none;
      this._modals.showError(found ? reason : 'Это не файл с платежами из 1С');
      return;
    }
    // An order without an amount counts as 0, one without a currency as rubles.
    const sums = calculateBalances(orders.map(({ Amount = 0, CurrCodeIso = 'RUB' }: Order) => new Money(Amount, CurrCodeIso)));
    const total = sums.map(({ Amount, Currency }) => amountToPrintable(Amount, Currency)).join(', ');
    // The lines are joined with a tag and shown as markup, so text put into them is escaped.
    const lines = [`Платежей в файле: ${orders.length}, на сумму ${escapeHtml(total)}`];
    if (known) lines.push(`Ещё столько уже загружены раньше: ${known}`);
    this._modals
      .ask({ title: 'Загрузить платежи из файла?', text: lines.join('<br>'), yes: 'Загрузить' })
      .subscribe((agrees) => agrees && this._save(orders, work));
  }

  private _save(orders: Order[], work: CompanyWork, isAgain = false): void {
    this.isBusy = true;
    // Created before saving begins, so that it stands for the page the user started from.
    const page = new OpenPage();
    const wait = this._modals.showStatic('Загружаем платежи');
    // The window may be missing, in which case progress is not shown. After 3 of 10 orders the
    // title ends in "3 из 10".
    const tell = (done: number, all: number) => wait && (wait.instance.title = `Загружаем платежи: ${done} из ${all}`);
    const saving = isAgain ? this._import.saveMissing(orders, work, tell) : this._import.save(orders, work, tell);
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
        if (refused.filter(({ isDraft }) => !isDraft).length === orders.length || !page.isHere) return;
        // Reached when at least one order was loaded, drafts included. Of 4 orders with 4
        // refusals, one of them a draft, 3 have failed, so the page still changes. The tab is
        // chosen before the move.
        this._historyList.selectedTab$.next('sign');
        void this._router.navigateByUrl('/cabinet/documents');
      });
  }

  private _tell(count: number, refused: RefusedPayment[], work: CompanyWork): void {
    const drafts = refused.filter(({ isDraft }) => isDraft);
    const failed = refused.filter(({ isDraft }) => !isDraft);
    // Drafts count as loaded: 10 orders with 3 refusals, one of them a draft, give "8 из 10".
    const result = `${this.getText('Загружено платежей:')} ${count - failed.length} ${this.getText('из')} ${count}`;
    // With nothing refused, or when the user is no longer here, only the count is told, without
    // reasons or an offer to repeat.
    if (!work.isHere() || !refused.length) return work.tell(result);
    // The limit holds for each call, so up to five failures and up to five drafts can be listed.
    const describe = (payments: RefusedPayment[]) =>
      payments.slice(0, mostReasons).map(({ order, reason }) => escapeHtml(`№ ${order.DocNumber ?? ''}: ${this.getText(reason || ' ')}`));
    // Orders without an answer have no reason to show, so they get one line with their number.
    const doubts = failed.filter(({ isInDoubt }) => isInDoubt).length;
    const reasons = describe(failed.filter(({ isInDoubt }) => !isInDoubt));
    if (doubts) reasons.push(`${this.getText('Банк не ответил. Неизвестно, загружены ли ещё платежи:')} ${doubts}`);
    if (drafts.length)
      reasons.push(
        'Эти платежи сохранены как черновики. Дополните их кнопкой «Изменить» и выключите «Сохранить как черновик»',
        ...describe(drafts),
      );
    // With drafts alone there is nothing to repeat. The single button then also answers yes, and
    // the filter below stops it by the number of failures.
    const buttons = failed.length ? { yes: 'Повторить', no: 'Закрыть' } : { yes: 'Закрыть', no: null };
    this._modals
      .ask({ title: 'Обратите внимание', text: [result, ...reasons].join('<br>'), ...buttons })
      .pipe(filter((agrees) => agrees && failed.length > 0))
      // The others are already there, and perhaps some of those without an answer.
      .subscribe(() =>
        this._save(
          failed.map(({ order }) => order),
          work,
          true,
        ),
      );
  }
}
