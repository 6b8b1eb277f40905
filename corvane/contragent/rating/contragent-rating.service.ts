import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ConturFocusModes } from '../contur-focus-modes.enum';
import { ContragentModuleOptions } from '../options/contragent-module.options';
import { ContragentRatingModel } from './contragent-rating.model';

/** Reads the reports of the external check service, by INN. */
@Injectable({ providedIn: 'root' })
export class ContragentRatingBaseService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  private get _endPoints() {
    return ContragentModuleOptions.Instance.EndPoints;
  }

  /** The INNs that the service can check. */
  getInnRegExp(): RegExp {
    return /^(\d{10}|\d{12})$/;
  }

  /** Never fails: the model says when the check has failed. */
  getRating(inn: string): Observable<ContragentRatingModel> {
    return this._request.getLocked(this._endPoints.GetContragentFocusRating, { params: { inn } }).pipe(
      map((response) => ContragentRatingModel.handleResponse(response)),
      catchError(() => of(new ContragentRatingModel())),
    );
  }

  /** The company's subscription to the service. */
  getMode(): Observable<ConturFocusModes> {
    return this._request
      .getLocked(this._endPoints.GetContragentFocusMode)
      .pipe(map((response) => readAnswer<{ mode: ConturFocusModes }>(response).mode));
  }
}
