/*
 * Reads offers, reports, settings and ratings from the bank's rating service. Requests for offers
 * and reports choose between the checks of people and of companies by the document type. Both
 * rating checks pass their answers through parseDataFinCheck, but they differ on failure: the
 * payment check turns it into a result, the company check passes it on. Whether ratings are used
 * at all is decided by the module options, which the caller asks about through the two `can`
 * methods.
 */
import { Injectable } from '@angular/core';
import { catchError, map, mergeMap, Observable, of, switchMap } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { refuseError } from 'corvane/core/http-requests/refuse-error';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import {
  FinCheckDto,
  finCheckItems,
  FinCheckResult,
  IdResponseFinCheck,
  LumerantReport,
  LumerantSettings,
  LumerantSettingsType,
  readRating,
  readRecommendations,
} from './fin-check';
import { LumerantEndPoints } from './lumerant.end-points';
import { LumerantModuleOptions } from './lumerant.options';

/**
 * The one type that leads to the checks of people. Another type, or none, leads to the checks of
 * companies.
 */
const individual = DocumentTypes.lumerant_emp_on;

/** The service that rates companies, people and payments. */
@Injectable({ providedIn: 'root' })
export class LumerantService {
  constructor(
    private readonly _user: UserCorporateService,
    private readonly _history: HistoryService,
    private readonly _request: AuthorizedRequestService,
    private readonly _modals: IModalService,
    _features: FeatureToggleService,
  ) {}

  getClaimsHistory(docType: DocumentTypes): Observable<DocumentBaseModel[]> {
    // The identity has no id here: it names a kind of document, not a single one.
    return this._history.getDocumentVisualList(new DocumentIdentity(DocumentModules.rozuvoz, docType));
  }

  downloadLumerantOffer(offerName: string, docType?: DocumentTypes): Observable<Blob> {
    const service = docType === individual ? 'lumerant_emp' : 'lumerant_fc';
    const address = `${EndPoints.ClientRestPath}velmora/${service}/offer/${encodeURIComponent(offerName)}`;
    return this._request.get(address, { responseType: 'blob' }).pipe(
      mergeMap(refuseError),
      map(({ Data }) => Data as Blob),
    );
  }

  /** Null when there is no report; the user has been told so by then. */
  getReportLink(id: DocumentId, docType?: DocumentTypes): Observable<LumerantReport | null> {
    const address = docType === individual ? LumerantEndPoints.LumerantIndividualDocLink : LumerantEndPoints.LumerantEntityDocLink;
    // Encoding keeps the id within one part of the path. It also turns `$` into `%24`, so
    // `replace` can't take a piece of the id for a replacement pattern.
    const answer = this._request
      .getLocked(address.replace('{requestId}', encodeURIComponent(id)))
      .pipe(map(({ Data }) => Data as LumerantReport));
    // The failure becomes an ErrorModel first, because showError is given one. After the message
    // the stream emits null and completes, so subscribers need no error handler for a failed
    // request.
    return ErrorModel.handleOperationError(answer).pipe(
      catchError((error: ErrorModel) => {
        this._modals.showError(error);
        return of(null);
      }),
    );
  }

  /**
   * Takes two requests: the settings give the report's id, then the file is fetched by it. A
   * missing or empty id throws inside switchMap, which RxJS passes to the subscriber as an error.
   * No message is shown here, unlike in getReportLink, and the whole response is emitted rather
   * than the Blob alone.
   */
  getSampleReport(): Observable<ResponseModel> {
    return this.getLumerantSettings(individual).pipe(
      switchMap(({ docSettings }) => {
        const id = assertArray(docSettings).find(({ name }) => name === LumerantSettingsType.SAMPLE_REPORT_ID)?.value;
        if (!id) throw ErrorModel.create('Примера отчёта пока нет');
        const address = `${LumerantEndPoints.LumerantIndividual}/sample_report/${encodeURIComponent(id)}`;
        return this._request.get(address, { responseType: 'blob' }).pipe(mergeMap(refuseError));
      }),
    );
  }

  getLumerantSettings(docType: DocumentTypes): Observable<LumerantSettings> {
    return this._request.getLocked(LumerantEndPoints.Settings, { params: { docType } }).pipe(map(readAnswer<LumerantSettings>));
  }

  /** Never fails: a check that didn't succeed is a result with `isError`. */
  postCheckPaymentFinCheck(model: { toDto(): object }): Observable<FinCheckResult | null> {
    return this._request.post(LumerantEndPoints.CheckPayment, model.toDto()).pipe(
      map(({ Data }) => this.parseDataFinCheck(Data as FinCheckDto | null, finCheckItems)),
      catchError(() => of({ isError: true })),
    );
  }

  /** How the bank rates the user's own company. */
  getCompanyFinCheck(): Observable<FinCheckResult | null> {
    return this._request
      .getLocked(LumerantEndPoints.CheckCompany)
      .pipe(map(({ Data }) => this.parseDataFinCheck(Data as FinCheckDto | null, finCheckItems)));
  }

  /**
   * Tells four answers apart: nothing gives null, an error body with a code gives `isError`,
   * another object gives an empty result, and a list is read for both items. For example, `{
   * errorCode: 5 }` gives `{ isError: true }`. In a list without a rating item, `rating` is
   * undefined.
   */
  parseDataFinCheck(data: FinCheckDto | null | undefined, { rating, recom }: IdResponseFinCheck): FinCheckResult | null {
    if (!data) return null;
    if (!Array.isArray(data)) return isErrorBody(data) && data.errorCode ? { isError: true } : {};
    return { recommendations: readRecommendations(data, recom), rating: readRating(data, rating) };
  }

  canCheckPaymentRating(): boolean {
    // The flag is undefined until the options set it, and that counts as off.
    return LumerantModuleOptions.instance.lumerantOptions.enableFinCheck === true;
  }

  /** The recommendations are only shown when the company has connected the service. */
  canViewPaymentsRecommendations(): boolean {
    // Needs the payment check to be on as well; without an organization the answer is no.
    return this.canCheckPaymentRating() && Boolean(this._user.Organization?.LumerantFCAllowed);
  }
}
