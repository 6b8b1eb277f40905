import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, startWith } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BannersEndPoints } from './banners.end-points';

/** The kinds by the bank's codes. */
export enum MobileBannerTypes {
  square = '6',
  modal = '7',
  rect = '8',
}

export interface MobileBannerDto {
  id: string;
  title: string;
  text?: string;
  /** The name of its picture. */
  picture: string;
  /** A web page or a page of the app. */
  link: string;
  button1Text?: string;
}

@Injectable({ providedIn: 'root' })
export class MobileBannersService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** First null, while the banners are being read; an empty list when reading fails. */
  getBanners(type: MobileBannerTypes): Observable<MobileBannerDto[] | null> {
    return this._request.getLocked(BannersEndPoints.Mobile, { params: { type } }).pipe(
      map((response) => readAnswer<MobileBannerDto[]>(response)),
      catchError(() => of([])),
      startWith(null),
    );
  }

  getPicture({ picture }: MobileBannerDto): string {
    return BannersEndPoints.Pictures + encodeURIComponent(picture);
  }
}
