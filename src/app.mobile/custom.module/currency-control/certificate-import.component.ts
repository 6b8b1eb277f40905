import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentsImportModel } from 'corvane/document/models/documents-import.model';
import { HistoryService } from 'corvane/history/history.service';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

const documents = `${pageAddresses.currencyControl}/documents`;

/** Hands a file with certificates of supporting documents to the bank, which reads it. Its page draws the row that begins it. */
@Component({
  selector: 'certificate-import',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<input #picker type="file" hidden tabindex="-1" [attr.aria-label]="'Файл' | translate" (change)="take(picker)" />`,
})
export class CertificateImportComponent {
  @ViewChild('picker', { static: true }) private readonly _picker?: ElementRef<HTMLInputElement>;
  private _isBusy = false;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _modals: IModalService,
    private readonly _notices: CompanyNoticesService,
    private readonly _router: Router,
    private readonly _translate: TranslateService,
  ) {}

  chooseFile(): void {
    if (!this._isBusy) this._picker?.nativeElement.click();
  }

  protected take(input: HTMLInputElement): void {
    const [file] = input.files ?? [];
    // The same file may be chosen again once it has been mended.
    input.value = '';
    if (!file) return;
    const work = this._notices.follow();
    const page = this._router.url;
    const wait = this._modals.showStatic('Загружаем справки');
    this._isBusy = true;
    this._documents
      .importConf181Documents(file)
      .pipe(
        finalize(() => {
          this._isBusy = false;
          wait?.instance.closeLayer?.();
        }),
      )
      .subscribe({
        next: (result) => this._tell(result, work, page),
        error: (failure) => {
          const unknown = 'Банк не ответил, загрузил ли он файл. Проверьте документы валютного контроля';
          const reason = isLostAnswer(failure) ? ErrorModel.create(unknown) : failure;
          if (work.isHere()) this._modals.showError(reason);
          else work.tell(reason);
        },
      });
  }

  /** What has been loaded waits for its signature among the documents. Who has gone elsewhere meanwhile stays there. */
  private _tell({ countLoaded, countNotLoaded, messages = [] }: DocumentsImportModel, work: CompanyWork, page: string): void {
    const [loaded, refused] = [countLoaded, countNotLoaded].map((count) => Number(count ?? 0));
    const result = `${this._text('Загружено справок:')} ${loaded} ${this._text('из')} ${loaded + refused}`;
    const goOn = () => {
      if (loaded && work.isHere() && this._router.url === page) void this._router.navigateByUrl(documents);
    };
    if (loaded) work.act(() => this._history.toDocumentListChange(DocumentTypes.inq_conf_181));
    if (!work.isHere() || (loaded && !refused)) {
      work.tell(result);
      return goOn();
    }
    const reasons = messages.map((message) => escapeHtml(this._text(message)));
    const close = new ActionButton('Закрыть');
    const dialog = this._modals.showConfirm('Обратите внимание', close, null, [result, ...reasons].join('<br>'));
    close.onClick = () => {
      dialog.close();
      goOn();
    };
  }

  private _text(key: string): string {
    return key && (this._translate.instant(key) as string);
  }
}
