import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { InviteParnterEndPoints } from './invite-partner.end-points';

/** A partner whom the bank is to call. */
export interface PartnerContactsDto {
  partner_phone: string;
  partner_name: string;
}

/** Invitations of new clients, for which the bank gives a reward. */
@Injectable({ providedIn: 'root' })
export class InvitePartnerService {
  private readonly _writes = new NamedWrites();

  constructor(private readonly _request: AuthorizedRequestService) {}

  /** The user's own code, the last part of the invite link. */
  getInviteCode(): Observable<string> {
    return this._request
      .post(InviteParnterEndPoints.GetInviteCodeAPIUrl, {}, { responseType: 'text' })
      .pipe(map((response) => readCode(readAnswer<unknown>(response))));
  }

  sendPartnerContacts(params: PartnerContactsDto): Observable<void> {
    return this._writes
      .save(params, (headers) => this._request.post(InviteParnterEndPoints.GetSendPartnerConactsAPIUrl, params, { headers }))
      .pipe(map((response) => void readAnswer(response)));
  }
}

/** Refuses any other answer, such as a gateway's error page: the invite link would lead nowhere. */
function readCode(answer: unknown): string {
  const code = String(answer ?? '')
    .trim()
    .replace(/^"(.*)"$/, '$1');
  if (!/^[\w-]+$/.test(code)) throw ErrorModel.create('Банк не прислал код приглашения. Попробуйте позже');
  return code;
}
