import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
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

/** What the plate of an offer shows. */
export interface PreApprovedCredit {
  Id: string;
  MaxAmount: number;
  MaxMonths: number;
  /** There is a claim on it already. */
  IsSigned?: boolean;
}

/** The page of a claim, without its id. */
export const approvedCreditClaim = ['/cabinet/documents/approved-credit-claim', DocumentModules.rozuvoz, DocumentTypes.approved_credit];

const APPROVED_CREDITS = 'APPROVED_CREDITS';

/** The credits that the bank has approved in advance, and how far the company's claims on them are. */
@Injectable({ providedIn: 'root' })
export class ApprovedCreditService {
  /** The offer that the user has asked about. */
  readonly presented = companySubject<PreApprovedCredit | undefined>(undefined);

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _router: Router,
  ) {}

  /** Those that the company has not taken up yet. */
  getApprovedCreditInfo(): Observable<ApprovedCreditDto[]> {
    return this._getRecords().pipe(map((records) => records.filter(({ status }) => isWithAuthor(status as DocumentStatuses))));
  }

  getApprovedCredit(id: string | number): Observable<ApprovedCreditDto> {
    return this._getRecords().pipe(
      map((records) => {
        const record = records.find((one) => String(one.id) === String(id));
        if (!record) throw ErrorModel.create('Это предложение больше не действует');
        return record;
      }),
    );
  }

  /** A claim has been signed, or is not any more. */
  setDataChanged(): void {
    this._data.dataChange([APPROVED_CREDITS]);
  }

  /** Without an offer the one on show goes away. One that has been taken up leads to its claim. */
  present(offer?: PreApprovedCredit): void {
    if (offer?.IsSigned) return void this._router.navigate([...approvedCreditClaim, offer.Id]);
    this.presented.next(offer);
  }

  mapBannerData({ Id, IsSigned, MaxAmount, MaxMonths }: ApprovedCreditCreateCorporateModel): PreApprovedCredit {
    return { Id, IsSigned, MaxAmount, MaxMonths };
  }

  /** Kept until a document changes: it may be one of these claims. */
  private _getRecords(): Observable<ApprovedCreditDto[]> {
    return this._data.runCached({ type: CacheTypes.Personal, key: APPROVED_CREDITS, tags: DataService.DOCUMENT_TAG }, () =>
      this._request.get(CreditEndPoints.GetApprovedCredits).pipe(map(({ Data }) => unwrapResponse<ApprovedCreditDto>(Data))),
    );
  }
}
