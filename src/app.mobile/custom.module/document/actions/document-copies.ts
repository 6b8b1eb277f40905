import { catchError, map, Observable, of } from 'rxjs';

import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';

/** More documents need several files, as the address of a file contains all its ids, and servers limit its length. */
const mostPrinted = 500;

/** Downloads documents as a file, or sends them by mail. */
export class DocumentCopies {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _modals: IModalService,
    private readonly _files: FileShareService,
  ) {}

  print(ids: DocumentId[], format: string): void {
    const { PrintDocument } = DocumentModuleOptions.Instance.EndPoints;
    const files = Array.from({ length: Math.ceil(ids.length / mostPrinted) }, (_, index) => {
      const list = ids.slice(index * mostPrinted, (index + 1) * mostPrinted).join(',');
      return { url: `${PrintDocument}${format}?doc_ids=${list}`, fileName: `doc_ids_${list}.${format}` };
    });
    if (files.length > 1) this._files.exportUrlFiles(files);
    else for (const { fileName, url } of files) this._files.exportUrlFile(url, fileName);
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
