import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { InvoiceModel } from 'corvane/invoices/invoice.model';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { ArchiveAction, ArchiveDocumentsActionService } from './archive-documents-action.service';

/** One invoice or act, and what can follow from it. */
@Component({
  selector: 'documents-archive-item-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    KeyValueComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    TranslatePipe,
  ],
  templateUrl: './documents-archive-item-info.component.html',
  styleUrl: './documents-archive-item-info.component.scss',
})
export class DocumentsArchiveItemInfoComponent implements OnDestroy {
  documentInvoice?: InvoiceModel;
  /** Into which the customer pays. */
  account?: AccountModel;
  /** Why there is nothing to show. */
  failure = '';

  readonly actions: { code: ArchiveAction; title: string }[] = [
    { code: 'print', title: 'Скачать' },
    { code: 'repeat', title: 'Повторить операцию' },
    { code: 'invoice', title: 'Создать счет' },
    { code: 'completed_works_act', title: 'Создать акт' },
  ];

  private _reading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _invoices: InvoiceService,
    private readonly _accounts: AccountService,
    private readonly _actions: ArchiveDocumentsActionService,
  ) {}

  get title(): string {
    return this._route.snapshot.params['docType'] === 'invoice' ? 'Счёт::invoice' : 'Акт выполненных работ';
  }

  /** Another one of the same type is a repetition. */
  get shownActions() {
    const same: ArchiveAction = this.documentInvoice?.isInvoice ? 'invoice' : 'completed_works_act';
    return this.actions.filter(({ code }) => code !== same);
  }

  ionViewWillEnter(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    const { docId, docType } = this._route.snapshot.params;
    this.failure = '';
    this._reading?.unsubscribe();
    this._reading = forkJoin([this._invoices.getInvoice(docId, docType), this._accounts.getAccounts()]).subscribe({
      next: ([document, accounts]) => {
        this.documentInvoice = document;
        this.account = accounts.find(({ Id }) => Id === document.AccId);
      },
      error: (error) => (this.failure = ErrorModel.safeCast(error).ErrorText || 'Не удалось открыть документ'),
    });
  }

  doAction(action: ArchiveAction): void {
    if (this.documentInvoice) this._actions.handleArchiveDocumentsAction(action, this.documentInvoice);
  }
}
