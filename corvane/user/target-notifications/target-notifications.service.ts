import { Injectable } from '@angular/core';
import { map, mergeMap, Observable, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { refuseError } from 'corvane/core/http-requests/refuse-error';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { assertArray } from 'corvane/core/utils/array.utils';
import { NotificationType, PollAnswerDto, TargetNotice, TargetNoticeDto } from './target-notice';
import { targetNotificationsEndPoints as endPoints } from './target-notifications.end-points';

@Injectable({ providedIn: 'root' })
export class TargetNotificationsService {
  /** By page. */
  private readonly _notices = keepForCompany(() => new Map<string, TargetNotice[]>());
  /** The ids of notices that were closed or shown: they don't come again while the app runs. */
  private readonly _hidden = keepForCompany(() => new Set<string>());

  constructor(private readonly _request: AuthorizedRequestService) {}

  /** Reads the notices of a page. */
  getProductItems(pageNumber: string): Observable<TargetNotice[]> {
    const held = this._notices.value;
    return this._request.getLocked(endPoints.list(pageNumber)).pipe(
      map((response) => assertArray(readAnswer<TargetNoticeDto | TargetNoticeDto[] | null>(response)).map(toNotice)),
      tap((notices) => held.set(pageNumber, notices)),
    );
  }

  /** The notices of one type that have been read and not been hidden. */
  getNotifications(pageNumber: string, type: NotificationType): TargetNotice[] {
    return (this._notices.value.get(pageNumber) ?? []).filter((notice) => notice.type === type && !this._hidden.value.has(notice.id));
  }

  getProductItemImage(id: string): Observable<Blob> {
    return this._request.getLocked(endPoints.image(id), { responseType: 'blob' }).pipe(
      mergeMap(refuseError),
      map(({ Data }) => Data as Blob),
    );
  }

  sendAnswers(answer: PollAnswerDto): Observable<void> {
    return this._request.postLocked(endPoints.answers(), answer).pipe(map((response) => void readAnswer(response)));
  }

  hide({ id }: TargetNotice): void {
    this._hidden.value.add(id);
  }
}

function toNotice(dto: TargetNoticeDto): TargetNotice {
  return { ...dto, answers: assertArray(dto.answers) };
}
