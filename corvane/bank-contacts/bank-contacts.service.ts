import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BankContactsEndPoints } from './bank-contacts.end-points';

/** The bank's employees who look after the company. Phones are written as they are dialled. */
export interface BankContactsDto {
  manager?: { ManagerName: string; PhoneNumber: string };
  /** The currency controller. */
  currUser?: { CurrUserName: string; CurrUserPhone: string };
}

@Injectable({ providedIn: 'root' })
export class BankContactsService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getContacts(): Observable<BankContactsDto> {
    return this._request.getLocked(BankContactsEndPoints.Contacts).pipe(map(readAnswer<BankContactsDto>));
  }
}
