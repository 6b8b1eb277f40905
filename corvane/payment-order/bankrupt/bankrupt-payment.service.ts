/*
 * Requests the list of payments that a company in bankruptcy may make and returns it as it was
 * answered, neither filtered nor grouped. Callers can split it by type with
 * getSeparatedBankruptInfo, which takes the same BankruptInformationDto.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BankruptInformationDto } from './bankrupt-information';
import { BankruptPaymentEndPoints } from './bankrupt-payment.end-points';

@Injectable({ providedIn: 'root' })
export class BankruptPaymentService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** The bank's list of payments that companies in bankruptcy may make. */
  getInformation(): Observable<BankruptInformationDto> {
    return this._request.getLocked(BankruptPaymentEndPoints.Instance.Purposes).pipe(map(readAnswer<BankruptInformationDto>));
  }
}
