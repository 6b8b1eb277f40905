import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

/** The bank's deposit programmes. None can be opened yet, so nothing is offered to anybody. */
@Injectable({ providedIn: 'root' })
export class DepositsService {
  /** The offers made to this company alone. */
  getPersonalDeposit(): Observable<unknown[]> {
    return of([]);
  }
}
