/*
 * Reads regular payment contracts and the payments made under them through the authorized request
 * service. Each contract in the answer becomes a DocumentRegularPaymentModel, and looking up one
 * contract reads the whole list and searches it. Nothing is cached here, so each lookup builds on
 * a new getContracts call.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readFields } from 'corvane/core/http-requests/read-answer';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentRegularPaymentModel } from './document-regular-payment.model';
import { RegularPaymentDto, RegularPaymentRunDto } from './regular-payment.dto';
import { RegularPaymentsEndPoint } from './regular-payments.end-points';

/** The contracts for regular payments. */
@Injectable({ providedIn: 'root' })
export class RegularPaymentsService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getContracts(): Observable<DocumentRegularPaymentModel[]> {
    // The answer is typed as one contract or an array of them, so assertArray has to come before
    // the mapping.
    return this._request.getLocked(RegularPaymentsEndPoint.regularPaymentContracts).pipe(
      map((response) =>
        assertArray<RegularPaymentDto>(readFields<{ contracts: RegularPaymentDto | RegularPaymentDto[] }>(response).contracts),
      ),
      map((contracts) => contracts.map(createContract)),
    );
  }

  getContract(id: string): Observable<DocumentRegularPaymentModel> {
    return this.getContracts().pipe(
      map((contracts) => {
        // Either id of a contract may match. Both are compared as strings, so a numeric 17 in the
        // contract matches '17', which a plain === would miss.
        const contract = contracts.find(({ Id, contractId }) => [Id, contractId].some((known) => String(known) === id));
        // Thrown inside map, this reaches the subscriber as an error of the observable, so callers
        // never receive an undefined contract.
        if (!contract) throw ErrorModel.create('Договор не найден: возможно, его уже отключили');
        return contract;
      }),
    );
  }

  /** The payments made under the contract, the newest first. */
  getHistory(id: string, { From, To }: DateRangeModel): Observable<RegularPaymentRunDto[]> {
    const params = { regPayId: id, dateFrom: formatDateWithoutSpaces(From), dateTo: formatDateWithoutSpaces(To) };
    return this._request
      .getLocked(RegularPaymentsEndPoint.regularPaymentContractHistory, { params })
      .pipe(
        map((response) =>
          assertArray<RegularPaymentRunDto>(readFields<{ payments: RegularPaymentRunDto | RegularPaymentRunDto[] }>(response).payments),
        ),
      );
  }
}

/**
 * Makes a new model for each DTO, since fromDto fills an existing instance and returns nothing
 * that could be mapped.
 */
function createContract(dto: RegularPaymentDto): DocumentRegularPaymentModel {
  const contract = new DocumentRegularPaymentModel();
  contract.fromDto(dto);
  return contract;
}
