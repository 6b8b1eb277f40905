import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, finalize, Observable, of, switchMap } from 'rxjs';

import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { IModalContainer } from 'corvane/core/modals/i-modal-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { readFileName } from 'corvane/mobile/file-share/file-name.utils';
import { HistoryPrintModalNotificationsWebComponent } from 'corvane/statement/notices/history-print-modal-notifications-web.component';
import { PrintAccountNumbersNotificationsStatusEnum } from 'corvane/statement/notices/print-account-numbers-notifications-status.enum';
import { SalaryProjectRegisterModel } from './data/salary-project-register.model';
import { SalaryFileService } from './salary-file.service';
import { SalaryProjectService } from './salary-project.service';

/** What can be done with the documents of the salary project beside signing them. */
@Injectable()
export class SalaryProjectActionService {
  /** The notice of the files that are on their way. */
  modal?: IModalContainer<HistoryPrintModalNotificationsWebComponent> | null;

  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _service: SalaryProjectService,
    private readonly _modals: IModalService,
    private readonly _files: SalaryFileService,
  ) {}

  openNotificationModal(): void {
    this.modal = this._modals.showModalNotification(HistoryPrintModalNotificationsWebComponent, false);
    const notice = this.modal?.InnerComponent.instance;
    if (!notice) return;
    notice.MessageType = PrintAccountNumbersNotificationsStatusEnum.SALARY_DOWNLOAD_FILES;
    notice.initialize();
    void this.modal?.open();
  }

  /** Asks the bank to take a register back. */
  recall(register: SalaryProjectRegisterModel): Observable<void> {
    return this._documents.cancelSalaryDocument(register);
  }

  downloadRegister(register: SalaryProjectRegisterModel, format: 'pdf' | 'xlsx'): Observable<unknown> {
    const { Id = '', State } = register;
    const file = format === 'pdf' ? this._service.getPrintRegister(Id, State, 'pdf') : this._service.getRegisterXlsx(Id, State);
    return this.download(file, `register_${register.DocNumber}.${format}`);
  }

  /** What the bank has made of the register, for people ... */
  downloadReport({ DocNumber, Id = '', State }: SalaryProjectRegisterModel): Observable<unknown> {
    return this.download(this._service.getReportRegister(Id, State, 'pdf'), `answer_${DocNumber}.pdf`);
  }

  /** ... and for accounting software. */
  downloadResponse({ DocNumber, Id = '', State }: SalaryProjectRegisterModel, withErrors: boolean): Observable<unknown> {
    const isOfEmployees = State === 'dismissal' || State === 'create-employee';
    const answer = isOfEmployees
      ? this._service.getRegisterEmployeeResponse(Id, State === 'dismissal', withErrors)
      : this._service.getRegisterResponse(Id, State === 'salary-order', withErrors);
    return this.download(answer, `answer_${DocNumber}.txt`);
  }

  /** A file that doesn't come ends without a value, or with none: the user is told in any case. */
  download(file: Observable<Blob | ResponseModel | null>, name: string): Observable<unknown> {
    this.openNotificationModal();
    return file.pipe(
      defaultIfEmpty(null),
      catchError(() => of(null)),
      switchMap((answer) => {
        if (!answer) {
          this._modals.showError('Не удалось загрузить файл. Попробуйте ещё раз.');
          return of(null);
        }
        if (answer instanceof Blob) return this._files.handOver(answer, name);
        return this._files.handOver(answer.Data as Blob, readFileName(answer.Headers) ?? name);
      }),
      finalize(() => this.modal?.close()),
    );
  }
}
