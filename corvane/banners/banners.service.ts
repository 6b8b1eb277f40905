/*
 * Reads the bank's offers and sends the client's answer to one. Both reads unwrap the response
 * with readAnswer and hand it to a static method of a model, so callers get models and not DTOs.
 * Nothing is kept here between calls.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BannerCorporateDto, BannerCorporateModel, BannerReboundModel } from './banner-corporate.model';
import { BannerModel, CrmAnswerDto } from './banner.model';
import { BannersEndPoints } from './banners.end-points';

@Injectable({ providedIn: 'root' })
export class BannersService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** The bank's offers to the company with this reference. */
  getCrmBanner(clientRef = '', branchCode = ''): Observable<BannerModel[]> {
    return this._request
      .getLocked(BannersEndPoints.Crm, { params: { clientRef, branchCode } })
      .pipe(map((response) => BannerModel.prepareCrmData(readAnswer<CrmAnswerDto | null>(response))));
  }

  /** The offers that the client can answer at once, the most important first. */
  getCorporateBanners(branchCode = ''): Observable<BannerCorporateModel[]> {
    // A null answer becomes an empty list before sorting. The smallest Priority comes first, so
    // 2.5 stands before 3; the sort reorders the array in place.
    return this._request.getLocked(BannersEndPoints.Corporate, { params: { branchCode } }).pipe(
      map((response) => BannerCorporateModel.prepareData(readAnswer<BannerCorporateDto[] | null>(response)) ?? []),
      map((banners) => banners.sort((one, other) => one.Priority - other.Priority)),
    );
  }

  sendRebound(rebound: BannerReboundModel): Observable<void> {
    // readAnswer still runs on the reply; void drops only its value.
    return this._request.postLocked(BannersEndPoints.Rebound, rebound.toDto()).pipe(map((response) => void readAnswer(response)));
  }
}
