/*
 * Reads the credit programmes, the operations of a contract and the consents from the bank for a
 * company. Each request unwraps the answer's Data into records, and programmes and operations are
 * then turned into models. The schedule and the claims come from the base class, whose constructor
 * this class inherits.
 */
import { Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { CreditModuleOptions } from './credit-module.options';
import { CreditEndPoints } from './credit.end-points';
import { CreditService } from './credit.service';
import { CreditOperationCorporateModel, CreditOperationDto } from './data/models/credit-operation-corporate.model';
import { CreditProgramCorporateModel, CreditProgramDto } from './programs/credit-program-corporate.model';

const CREDIT_PROGRAMS = 'CREDIT_PROGRAMS';

/** A consent that the borrower has to give. The texts come from the bank and may contain markup. */
export interface CreditConsent {
  title: string;
  subtitle?: string;
  text: string;
}

/** The implementation of `CreditService` for companies. */
@Injectable({ providedIn: 'root' })
export class CreditCorporateService extends CreditService {
  /** The programmes for which the company can apply. */
  getProgCreditsCorporate(): Observable<CreditProgramCorporateModel[]> {
    // Only an explicit false switches the programmes off; an option that was never set leaves them
    // on. The check comes before the cache, so programmes already cached are hidden too.
    if (CreditModuleOptions.Instance.Enabled === false) return of([]);
    return this._data.runCached({ type: CacheTypes.Personal, key: CREDIT_PROGRAMS }, () =>
      this._request
        .getLocked(CreditEndPoints.GetCreditPrograms)
        .pipe(map(({ Data }) => CreditProgramCorporateModel.prepareData(unwrapResponse<CreditProgramDto>(Data)))),
    );
  }

  /** Undefined when the bank no longer offers the programme. */
  getProgramById(id: string): Observable<CreditProgramCorporateModel | undefined> {
    // Searches the whole list instead of asking for one programme, so it also yields undefined
    // while the credit module is switched off.
    return this.getProgCreditsCorporate().pipe(map((programs) => programs.find(({ Id }) => Id === id)));
  }

  /**
   * Takes the contract's id, whereas getCreditPaymentSchedule in the base class wants the id of
   * the credit.
   */
  override getCreditPaymentScheduleCorporate(contractId: string): Observable<CreditOperationCorporateModel[]> {
    return this._request
      .getLocked(CreditEndPoints.GetCreditOperations, { params: { contract_id: contractId } })
      .pipe(map(({ Data }) => CreditOperationCorporateModel.prepareData(unwrapResponse<CreditOperationDto>(Data))));
  }

  getCreditConsents(): Observable<CreditConsent[]> {
    return this._request.getLocked(CreditEndPoints.GetCreditConsents).pipe(map(({ Data }) => unwrapResponse<CreditConsent>(Data)));
  }
}
