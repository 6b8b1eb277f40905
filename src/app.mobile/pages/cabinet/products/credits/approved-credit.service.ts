import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

import { ApprovedCreditCreateCorporateModel, ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';

/** What the plate of an offer shows. */
export interface PreApprovedCredit {
  Id: string;
  MaxAmount: number;
  MaxMonths: number;
}

/** The credits that the bank has approved in advance. There is no claim for them yet, so nothing is offered. */
@Injectable({ providedIn: 'root' })
export class ApprovedCreditService {
  getApprovedCreditInfo(): Observable<ApprovedCreditDto[]> {
    return of([]);
  }

  mapBannerData({ Id, MaxAmount, MaxMonths }: ApprovedCreditCreateCorporateModel): PreApprovedCredit {
    return { Id, MaxAmount, MaxMonths };
  }
}
