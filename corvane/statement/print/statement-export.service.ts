import { Injectable } from '@angular/core';
import { catchError, EMPTY, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import type { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { joinCompanyKeys } from 'corvane/history/statements/name-companies';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';

/** Orders a statement that the bank prepares at once, and gives the user its file. */
@Injectable({ providedIn: 'root' })
export class StatementExportService {
  constructor(
    private readonly _history: HistoryCorporateService,
    private readonly _files: FileShareService,
    private readonly _modals: IModalService,
  ) {}

  /** Yields when the file is there. After a failure the user sees the reason, and nothing is yielded. */
  export(model: HistoryPrintModel, name = 'ACCRPT'): Observable<void> {
    return this._history.printStatements(model).pipe(
      map(({ error, url }) => {
        if (error !== undefined) throw ErrorModel.create(error);
        this._files.exportUrlFile([url].flat().join(','), `${name}.${model.getFormat()}`, joinCompanyKeys(model.Products));
      }),
      catchError((failure) => {
        this._modals.showError(failure);
        return EMPTY;
      }),
    );
  }
}
