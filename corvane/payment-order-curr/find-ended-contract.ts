/*
 * Tells whether a saved payment refers to a contract that is closed or past its end date. It
 * compares the payment's contract ids with a freshly requested list.
 */
import { inject } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DocumentService } from 'corvane/document/document.service';
import type { Obstacle } from 'corvane/document/kinds/signing-terms';
import type { UniqueContractNumberModel } from './unique-contract-number.model';

/** The reason if a contract of the payment has ended since it was saved. Only the active company's contracts are known. */
export function findEndedContract(lines: UniqueContractNumberModel[] = [], company?: string): Observable<Obstacle> {
  const ids = lines.flatMap(({ ContractId }) => (ContractId ? String(ContractId) : []));
  // Without a company the active one is assumed. `inject` is called synchronously here, so the
  // caller must be in an injection context.
  if (!ids.length || (company && company !== inject(DocumentService).companyId)) return of(undefined);
  return inject(CurrencyControlService)
    .getContractListWithoutCache()
    .pipe(
      map((contracts) => {
        const today = getBankToday();
        // A contract that ends today still counts as valid, and one without an end date is judged
        // by `IsOpened` alone.
        const isOver = contracts.some(({ CloseDateString, Id, IsOpened }) => {
          const end = parseDateHuman(CloseDateString);
          return ids.includes(String(Id)) && (!IsOpened || (!!end && end < today));
        });
        return isOver ? 'Срок контракта истёк' : undefined;
      }),
    );
}
