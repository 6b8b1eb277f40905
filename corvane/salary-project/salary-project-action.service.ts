/*
 * Cancels registers and brings their files to the user. The download methods choose a request by
 * the register's state or the wanted format and pass it to `download`, which shows a notice, turns
 * a missing answer into an error message and gives the content to `FileShareService`. The notice
 * is kept in `modal` from its opening until the request ends.
 */
import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, EMPTY, finalize, mergeMap, Observable, of } from 'rxjs';

import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { IModalContainer } from 'corvane/core/modals/i-modal-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { HistoryPrintModalNotificationsWebComponent } from 'corvane/statement/notices/history-print-modal-notifications-web.component';
import { PrintAccountNumbersNotificationsStatusEnum } from 'corvane/statement/notices/print-account-numbers-notifications-status.enum';
import { SalaryProjectRegisterModel } from './data/salary-project-register.model';
import { SalaryProjectService } from './salary-project.service';

/** The actions for documents of the salary project, except signing. */
@Injectable()
export class SalaryProjectActionService {
  /** The notice that files are being downloaded. */
  modal?: IModalContainer<HistoryPrintModalNotificationsWebComponent> | null;

  /**
   * Angular finds these by their types, so `ITemplateRouteResolver` and `IModalService` have to
   * exist at run time, despite names that look like interfaces.
   */
  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _service: SalaryProjectService,
    private readonly _modals: IModalService,
    private readonly _files: FileShareService,
  ) {}

  openNotificationModal(): void {
    this.modal = this._modals.showModalNotification(HistoryPrintModalNotificationsWebComponent, false);
    const notice = this.modal?.InnerComponent.instance;
    // There may be no container to fill. Otherwise the message type is set before `initialize`,
    // and the notice opens last.
    if (!notice) return;
    notice.MessageType = PrintAccountNumbersNotificationsStatusEnum.SALARY_DOWNLOAD_FILES;
    notice.initialize();
    void this.modal?.open();
  }

  /** Asks the bank to cancel a register. */
  recall(register: SalaryProjectRegisterModel): Observable<void> {
    return this._documents.cancelSalaryDocument(register);
  }

  downloadRegister(register: SalaryProjectRegisterModel, format: 'pdf' | 'xlsx'): Observable<void> {
    const { Id = '', State } = register;
    // A state without a spreadsheet, such as "create-employee", gives an empty stream here, which
    // `download` reports as an error.
    const file = format === 'pdf' ? this._service.getPrintRegister(Id, State, 'pdf') : this._service.getRegisterXlsx(Id, State);
    return this.download(file, `register_${register.DocNumber}.${format}`);
  }

  /** Downloads the bank's answer to a register as a PDF ... */
  downloadReport({ DocNumber, Id = '', State }: SalaryProjectRegisterModel): Observable<void> {
    return this.download(this._service.getReportRegister(Id, State, 'pdf'), `answer_${DocNumber}.pdf`);
  }

  /** ... and as a file for accounting software. */
  downloadResponse({ DocNumber, Id = '', State }: SalaryProjectRegisterModel, withErrors: boolean): Observable<void> {
    const isOfEmployees = State === 'dismissal' || State === 'create-employee';
    // The flag picks the variant: true for "dismissal" here and for "salary-order" below, false
    // for "create-employee" and "salary".
    const answer = isOfEmployees
      ? this._service.getRegisterEmployeeResponse(Id, State === 'dismissal', withErrors)
      : this._service.getRegisterResponse(Id, State === 'salary-order', withErrors);
    return this.download(answer, `answer_${DocNumber}.txt`);
  }

  /** Emits once the user has the file. When `file` fails or is empty, the user reads an error. */
  download(file: Observable<Blob | ResponseModel | null>, name: string): Observable<void> {
    // Opens on the call itself, but closes only when the returned stream ends, so callers have to
    // subscribe to it.
    this.openNotificationModal();
    return file.pipe(
      defaultIfEmpty(null),
      catchError(() => of(null)),
      mergeMap((answer) => {
        // Null stands for a failed request, an empty stream, or a request that itself emitted
        // null.
        if (!answer) {
          this._modals.showError('Не удалось загрузить файл. Попробуйте ещё раз.');
          // Completing without a value keeps subscribers from taking the failure for a finished
          // download.
          return EMPTY;
        }
        if (answer instanceof Blob) return of(this._files.exportContent(answer, name));
        // The file name from the answer's headers goes before `name`. A bare Blob has no headers
        // and gets `name` above.
        return of(this._files.exportContent(answer.Data as Blob, this._files.getFileName(answer.Headers) ?? name));
      }),
      finalize(() => this.modal?.close()),
    );
  }
}
