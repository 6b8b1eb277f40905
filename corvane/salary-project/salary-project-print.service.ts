/*
 * Requests printed or spreadsheet files for a selection of registers. The public methods only fix
 * an endpoint, the kind of register and, for PDFs, what is to be printed; `_download` builds the
 * request from these. The answer is passed on whole, and nothing is saved or shown here.
 */
import { Injectable } from '@angular/core';
import { mergeMap, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { refuseError } from 'corvane/core/http-requests/refuse-error';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { registerTypes, RegisterState } from './data/register-kinds';
import { SalaryEndPoint } from './options/salary-project.end-points';
import { SalaryProjectModuleOptions } from './options/salary-project-module.options';

/** "response" for the bank's answer to a register, "info" for the register itself. */
export type SalaryPrintKind = 'response' | 'info';

/** Downloads several registers of one kind as one file, or as an archive of files. */
@Injectable({ providedIn: 'root' })
export class SalaryProjectPrintService {
  /**
   * Keeps no state between calls, so downloads don't affect each other here.
   */
  constructor(private readonly _request: AuthorizedRequestService) {}

  /**
   * The endpoint and the state are separate arguments, and the compiler doesn't check that they
   * belong together. A new method has to pair them itself, as here the card list with
   * "create-employee".
   */
  downloadReqCardListPdf(reqIds: DocumentId[], typePrint: SalaryPrintKind): Observable<ResponseModel> {
    return this._download('GetReqCardListPdf', 'create-employee', reqIds, typePrint);
  }

  downloadReqCardListPdfZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    // Archives of PDFs are requested only for the bank's answers, so there is no `typePrint` to
    // choose.
    return this._download('GetReqCardListPdfZip', 'create-employee', reqIds, 'response');
  }

  downloadReqTransMoneyListPdf(reqIds: DocumentId[], typePrint: SalaryPrintKind): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyListPdf', 'salary', reqIds, typePrint);
  }

  downloadReqTransMoneyListPdfZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyListPdfZip', 'salary', reqIds, 'response');
  }

  downloadReqTransMoneyListXls(reqIds: DocumentId[]): Observable<ResponseModel> {
    // Spreadsheets are requested without `type_print`, as are their archives.
    return this._download('GetReqTransMoneyListXls', 'salary', reqIds);
  }

  downloadReqTransMoneyListXlsZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyListXlsZip', 'salary', reqIds);
  }

  downloadReqTransMoneyOrderListPdf(reqIds: DocumentId[], typePrint: SalaryPrintKind): Observable<ResponseModel> {
    // Differs from the method for "salary" in both endpoint and state, because registers by order
    // have a document type of their own.
    return this._download('GetReqTransMoneyOrderListPdf', 'salary-order', reqIds, typePrint);
  }

  downloadReqTransMoneyOrderListPdfZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyOrderListPdfZip', 'salary-order', reqIds, 'response');
  }

  downloadReqTransMoneyOrderListXls(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyOrderListXls', 'salary-order', reqIds);
  }

  downloadReqTransMoneyOrderListXlsZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqTransMoneyOrderListXlsZip', 'salary-order', reqIds);
  }

  downloadReqDismissalListPdf(reqIds: DocumentId[], typePrint: SalaryPrintKind): Observable<ResponseModel> {
    return this._download('GetReqDismissalListPdf', 'dismissal', reqIds, typePrint);
  }

  downloadReqDismissalListPdfZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqDismissalListPdfZip', 'dismissal', reqIds, 'response');
  }

  downloadReqDismissalListXls(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqDismissalListXls', 'dismissal', reqIds);
  }

  downloadReqDismissalListXlsZip(reqIds: DocumentId[]): Observable<ResponseModel> {
    return this._download('GetReqDismissalListXlsZip', 'dismissal', reqIds);
  }

  private _download(
    endPoint: SalaryEndPoint,
    state: RegisterState,
    reqIds: DocumentId[],
    typePrint?: SalaryPrintKind,
  ): Observable<ResponseModel> {
    // The ids 7 and 9 are sent as "7;9". All of them share one `doc_type`, so a selection of mixed
    // kinds has to be split before the call. Without `typePrint` the spread adds nothing, and the
    // parameter is absent rather than undefined.
    const params = {
      doc_module: DocumentModules.rozuvoz,
      doc_type: registerTypes[state],
      doc_ids: reqIds.join(';'),
      ...(typePrint && { type_print: typePrint }),
    };
    // Read on each call, so a change of the module's options applies to the next download.
    const path = SalaryProjectModuleOptions.Instance.EndPoints[endPoint];
    // The content is requested as a Blob, and each answer goes through `refuseError` before it is
    // emitted. Errors aren't caught here, unlike in the downloads of `SalaryProjectService`, so
    // the subscriber has to handle them.
    return this._request.get(path, { params, responseType: 'blob' }).pipe(mergeMap(refuseError));
  }
}
