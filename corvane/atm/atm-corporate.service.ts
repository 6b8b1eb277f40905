/*
 * Adds to the office directory what needs a signed-in company: the branch that serves it, and the
 * offices in which products are available. The branch is found in two steps, first the
 * organization's branch code and then the bank with that code, while availability comes from one
 * authorized request.
 */
import { Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DataService } from 'corvane/core/storage/data.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { AtmBaseService } from './atm-base.service';
import { ProductOfficeDto } from './atm.dto';
import { AtmModuleOptions } from './options/atm-module.options';
import { ProductOfficeModel } from './product-office.model';

/** The branch that serves the active company. */
export interface UserBranch {
  /** The first characters of its offices' codes. Empty when the bank doesn't tell the branch. */
  absCode: string;
  /**
   * This and the full name are empty when the answer has no bank with the branch's code.
   */
  cityName: string;
  fullName: string;
}

/** The directory for a signed-in company. */
@Injectable({ providedIn: 'root' })
export class AtmCorporateService extends AtmBaseService {
  constructor(
    anonymous: AnonymusRequestService,
    private readonly _authorized: AuthorizedRequestService,
    data: DataService,
    private readonly _user: UserCorporateBaseService,
    private readonly _banks: BankService,
  ) {
    super(anonymous, data);
  }

  /**
   * The code is returned even if no bank matches it, so a caller can still look for offices by it.
   */
  getBankByUserBranch(): Observable<UserBranch> {
    return this._user.getOrganization().pipe(
      switchMap(({ BranchCodeRef: absCode = '' }) =>
        this._banks.getBanks({ abs_code: absCode }).pipe(
          map((branches) => {
            // The comparison is strict, so String() is needed for a code that arrives as a number.
            const branch = branches.find((one) => String(one.absCode) === absCode);
            return { absCode, cityName: branch?.cityName ?? '', fullName: branch?.name ?? '' };
          }),
        ),
      ),
    );
  }

  /** The kinds of office in which each product is available. */
  getOfficeAvailability(): Observable<ProductOfficeModel[]> {
    // Unlike getAtm, this doesn't go through the cache of DataService.
    return this._authorized
      .getLocked(AtmModuleOptions.Instance.EndPoints.GetOfficeAvailability)
      .pipe(map((answer) => ProductOfficeModel.prepareData(readAnswer<ProductOfficeDto | ProductOfficeDto[] | null>(answer))));
  }
}
