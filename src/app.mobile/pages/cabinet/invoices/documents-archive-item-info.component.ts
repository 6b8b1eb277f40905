/*
 * Shows one invoice or act with the account it is to be paid to, and offers its actions. The route
 * parameters say which document is meant; `reading` fetches it along with the accounts, resumes
 * when the page is entered and ends when it is left. A chosen action goes to the shared action
 * service together with the document.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { ACT_DOCUMENT_TITLE, INVOICE_DOCUMENT_TITLE, InvoiceModel } from 'corvane/invoices/invoice.model';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ArchiveAction, ArchiveDocumentsActionService, getArchiveActions } from './archive-documents-action.service';

/** An invoice or an act with its actions. */
@Component({
  selector: 'documents-archive-item-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContragentNameFormatDirective,
    CustomButtonComponent,
    DateFormatPipe,
    FormatAccountNumberPipe,
    KeyValueComponent,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './documents-archive-item-info.component.html',
  styleUrl: './documents-archive-item-info.component.scss',
})
export class DocumentsArchiveItemInfoComponent {
  /**
   * `forkJoin` emits after both requests have completed, so `account` is set before the document
   * is passed on. If either request fails, this run delivers no document.
   */
  readonly reading = new Reading(() => {
    const { docId, docType } = this._route.snapshot.params;
    return forkJoin([this._invoices.getInvoice(docId, docType), this._accounts.getAccounts()]).pipe(
      map(([document, accounts]) => {
        // `AccId` is made a string because strict equality never holds between a string and a
        // number. The field is assigned in each successful run, so an account that is no longer
        // found becomes undefined instead of staying from before.
        this.account = accounts.find(({ Id }) => Id === String(document.AccId));
        return document;
      }),
    );
  });
  /** The company's account to which the customer pays. */
  account?: AccountModel;

  protected readonly getActions = getArchiveActions;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _invoices: InvoiceService,
    private readonly _accounts: AccountService,
    private readonly _actions: ArchiveDocumentsActionService,
  ) {}

  get title(): string {
    // Taken from the route, the title is there before the document has been read. Any type other
    // than `invoice` is titled as an act.
    return this._route.snapshot.params['docType'] === 'invoice' ? INVOICE_DOCUMENT_TITLE : ACT_DOCUMENT_TITLE;
  }

  /**
   * Ionic can keep a page alive underneath others, so entering and leaving, not creation and
   * destruction, bound the time in which it reads.
   */
  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  doAction({ code }: ArchiveAction, document: InvoiceModel): void {
    this._actions.handleArchiveDocumentsAction(code, document);
  }
}
