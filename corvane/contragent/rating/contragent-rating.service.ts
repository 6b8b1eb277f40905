import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ConturFocusModes } from '../contur-focus-modes.enum';
import { ContragentModuleOptions } from '../options/contragent-module.options';
import { ContragentRatingModel } from './contragent-rating.model';

/** Asks the outside check service about companies, by INN. */
@Injectable({ providedIn: 'root' })
export class ContragentRatingBaseService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  private get _endPoints() {
    return ContragentModuleOptions.Instance.EndPoints;
  }

  /** What the service can be asked about. */
  getInnRegExp(): RegExp {
    return /^(\d{10}|\d{12})$/;
  }

  /** A check that failed is an answer too: its model says so. */
  getRating(inn: string): Observable<ContragentRatingModel> {
    return this._request.getLocked(this._endPoints.GetContragentFocusRating, { params: { inn } }).pipe(
      map((response) => ContragentRatingModel.handleResponse(response)),
      catchError(() => of(new ContragentRatingModel())),
    );
  }

  /** How the company is subscribed to the service. */
  getMode(): Observable<ConturFocusModes> {
    return this._request
      .getLocked(this._endPoints.GetContragentFocusMode)
      .pipe(map((response) => readAnswer<{ mode: ConturFocusModes }>(response).mode));
  }
}
