import { Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';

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
    private readonly _credits: CreditCorporateService,
    private readonly _data: DataService,
  ) {}

  /** The offers that the company hasn't accepted yet: nobody has signed a claim for them. */
  getApprovedCreditInfo(): Observable<ApprovedCreditDto[]> {
    if (CreditModuleOptions.Instance.Enabled === false) return of([]);
    // Kept until documents change, as one of them may be such a claim.
    const key = { type: CacheTypes.Personal, key: APPROVED_CREDITS, tags: DataService.DOCUMENT_TAG };
    const records$ = this._data.runCached(key, () => this._credits.getApprovedCredits());
    return records$.pipe(
      map((records) => records.filter(({ signStatus, status }) => isWithAuthor(status as DocumentStatuses) && !toSignStatus(signStatus))),
    );
  }

  /** Read anew each time: the page of a claim follows the bank's work on it. */
  getApprovedCredit(id: string | number): Observable<ApprovedCreditDto> {
    return this._credits.getApprovedCredits().pipe(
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
}
