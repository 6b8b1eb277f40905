import { catchError, map, Observable, of } from 'rxjs';

import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';

/** The address of the file contains all ids, and servers limit its length. */
const mostPrinted = 500;

/** Downloads documents as a file, or sends them by mail. */
export class DocumentCopies {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _modals: IModalService,
    private readonly _files: FileShareService,
  ) {}

  print(ids: DocumentId[], format: string): void {
    if (ids.length > mostPrinted) {
      return this._modals.showError(`За один раз можно скачать не больше ${mostPrinted} документов. Выберите меньше`);
    }
    const list = ids.join(',');
    const { PrintDocument } = DocumentModuleOptions.Instance.EndPoints;
    this._files.exportUrlFile(`${PrintDocument}${format}?doc_ids=${list}`, `doc_ids_${list}.${format}`);
  }

  /** Shows the result and yields whether the bank has sent the mail. */
  mail(id: DocumentId | undefined, emails: string[], comment?: string): Observable<boolean> {
    const request = id && emails.length ? this._documents.sendDocumentToEmails(id, emails, comment) : undefined;
    if (!request) return of(false);
    return request.pipe(
      map((response) => {
        readAnswer(response);
        this._modals.showSuccess('Invoices.DocumentWasSended');
        return true;
      }),
      catchError((failure) => {
        this._modals.showError(failure);
        return of(false);
      }),
    );
  }
}
