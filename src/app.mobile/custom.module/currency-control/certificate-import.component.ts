/*
 * Uploads one file of certificates and reports the outcome according to where the user is by then.
 * The hidden input passes its choice to take(), inherited from FileImport, while load() sends the
 * file and hands the answer to _tell(). Two markers are taken before the request starts, one for
 * the company's work and one for the open page. They are read after the answer, to choose between
 * a notice and a dialog and to decide whether to open the documents list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentsImportModel } from 'corvane/document/models/documents-import.model';
import { HistoryService } from 'corvane/history/history.service';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { FileImport } from 'src/app.mobile/shared/file-import';

const documents = `${pageAddresses.currencyControl}/documents`;

/** Sends a file with certificates of supporting documents to the bank. The button that starts it belongs to the page. */
@Component({
  selector: 'certificate-import',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<input #picker type="file" hidden tabindex="-1" [attr.aria-label]="'Файл' | translate" (change)="take(picker)" />`,
})
export class CertificateImportComponent extends FileImport {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
  ) {
    super();
  }

  protected override load(file: File): void {
    const work = this._notices.follow();
    const page = new OpenPage();
    const wait = this._modals.showStatic('Загружаем справки');
    this.isBusy = true;
    this._documents
      .importConf181Documents(file)
      .pipe(
        finalize(() => {
          // Runs on success and on failure alike, after the handlers below, so neither outcome
          // leaves the component busy or the waiting layer open.
          this.isBusy = false;
          wait?.instance.closeLayer?.();
        }),
      )
      .subscribe({
        next: (result) => this._tell(result, work, page),
        error: (failure) => {
          // A lost answer leaves it open whether the bank took the file, so it gets a text of its
          // own. Other failures are passed on as they came.
          const unknown = 'Банк не ответил, загрузил ли он файл. Проверьте документы валютного контроля';
          work.fail(isLostAnswer(failure) ? ErrorModel.create(unknown) : failure);
        },
      });
  }

  /** The certificates that were loaded wait among the documents to be signed. A user who has gone to another page meanwhile stays there. */
  private _tell({ countLoaded, countNotLoaded, messages = [] }: DocumentsImportModel, work: CompanyWork, page: OpenPage): void {
    // A missing count is taken as 0. With 2 loaded and 1 not loaded the text says 2 of 3; with 3
    // and null it says 3 of 3.
    const [loaded, refused] = [countLoaded, countNotLoaded].map((count) => Number(count ?? 0));
    const result = `${this.getText('Загружено справок:')} ${loaded} ${this.getText('из')} ${loaded + refused}`;
    const goOn = () => {
      if (loaded && page.isHere) void this._router.navigateByUrl(documents);
    };
    if (loaded) work.act(() => this._history.toDocumentListChange(DocumentTypes.inq_conf_181));
    // The dialog is kept for a user who is still here and has something to read: a refused
    // certificate, or none loaded at all.
    if (!work.isHere() || (loaded && !refused)) {
      work.tell(result);
      return goOn();
    }
    // The parts are joined with line-break markup, so each message is escaped first; otherwise an
    // angle bracket in it would be read as markup.
    const reasons = messages.map((message) => escapeHtml(this.getText(message)));
    const text = [result, ...reasons].join('<br>');
    this._modals.ask({ title: 'Обратите внимание', text, yes: 'Закрыть', no: null }).subscribe((isRead) => isRead && goOn());
  }
}
