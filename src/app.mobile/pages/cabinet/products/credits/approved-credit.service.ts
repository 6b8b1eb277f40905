import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditEndPoints } from 'corvane/products/credits/credit.end-points';

/** The content of an offer's plate. */
export interface PreApprovedCredit {
  Id: string;
  MaxAmount: number;
  MaxMonths: number;
}

/** The address of a claim's page, without the id. */
export const approvedCreditClaim = ['/cabinet/documents/approved-credit-claim', DocumentModules.rozuvoz, DocumentTypes.approved_credit];

const APPROVED_CREDITS = 'APPROVED_CREDITS';

/** The pre-approved credits, with the state of the company's claims for them. */
@Injectable({ providedIn: 'root' })
export class ApprovedCreditService {
  /** The offer whose details are shown. */
  readonly presented = companySubject<PreApprovedCredit | undefined>(undefined);

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  /** The offers that the company hasn't accepted yet. */
  getApprovedCreditInfo(): Observable<ApprovedCreditDto[]> {
    // Kept until documents change, as one of them may be such a claim.
    const key = { type: CacheTypes.Personal, key: APPROVED_CREDITS, tags: DataService.DOCUMENT_TAG };
    const records$ = this._data.runCached(key, () => this._readRecords());
    return records$.pipe(map((records) => records.filter(({ status }) => isWithAuthor(status as DocumentStatuses))));
  }

  /** Read anew each time: the page of a claim follows the bank's work on it. */
  getApprovedCredit(id: string | number): Observable<ApprovedCreditDto> {
    return this._readRecords().pipe(
      map((records) => {
        const record = records.find((one) => String(one.id) === String(id));
        if (!record) throw ErrorModel.create('Это предложение больше не действует');
        return record;
      }),
    );
  }

  /** Called when a claim has been signed or its signature has been removed. */
  setDataChanged(): void {
    this._data.dataChange([APPROVED_CREDITS]);
  }

  /** Shows the details of an offer, or closes them if none is given. */
  present(offer?: PreApprovedCredit): void {
    this.presented.next(offer);
  }

  mapBannerData({ Id, MaxAmount, MaxMonths }: ApprovedCreditCreateCorporateModel): PreApprovedCredit {
    return { Id, MaxAmount, MaxMonths };
  }

  private _readRecords(): Observable<ApprovedCreditDto[]> {
    return this._request.get(CreditEndPoints.GetApprovedCredits).pipe(map(({ Data }) => unwrapResponse<ApprovedCreditDto>(Data)));
  }
}
