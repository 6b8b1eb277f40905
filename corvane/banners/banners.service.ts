import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BannerModel, CrmAnswerDto } from './banner.model';
import { BannersEndPoints } from './banners.end-points';

@Injectable({ providedIn: 'root' })
export class BannersService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** What the bank offers to the company that it knows by this reference. */
  getCrmBanner(clientRef = '', branchCode = ''): Observable<BannerModel[]> {
    return this._request
      .getLocked(BannersEndPoints.Crm, { params: { clientRef, branchCode } })
      .pipe(map((response) => BannerModel.prepareCrmData(readAnswer<CrmAnswerDto | null>(response))));
  }
}
