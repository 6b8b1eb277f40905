import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';

/** A claim about one of the company's products that still waits: for signatures, to be sent, or for its day. */
export interface AwaitedClaim<TClaim extends DocumentBaseModel = DocumentBaseModel> {
  document: TClaim;
  /** What it waits for. */
  reason: string;
}

/** Some claims name the day on which the bank shall do it. */
type DatedClaim = DocumentBaseModel & { CloseDate?: string; repaymentDate?: string };

@Injectable({ providedIn: 'root' })
export class AwaitedClaimsService {
  constructor(private readonly _history: HistoryService) {}

  /** Those that were begun in the last month, and those with a day to come also when they are older. */
  find<TClaim extends DocumentBaseModel>(types: DocumentTypes[], isAbout: (claim: TClaim) => boolean): Observable<AwaitedClaim<TClaim>[]> {
    const kinds = types.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
    return this._history.getDocumentListForIdenties(kinds, DateRangeModel.getLastYear(), true).pipe(
      map((lists) =>
        lists
          .flatMap(({ Documents }) => Documents as TClaim[])
          .filter(isAbout)
          .map((document) => ({ document, reason: getReason(document) }))
          .filter(({ reason }) => reason),
      ),
    );
  }
}

function getReason({ CloseDate, DocDate, repaymentDate, Status: { SignStatus, Status } }: DatedClaim): string {
  const day = CloseDate ?? repaymentDate;
  if (isAtWork(Status)) return day ? `Банк выполнит заявку ${formatDateTostring(day)}` : '';
  if (!isWithAuthor(Status) || !DocDate || !DateRangeModel.getLastMonth().isInRange(new Date(DocDate))) return '';
  if (SignStatus === DocumentSignStatuses.signed) return 'Заявка подписана, но не отправлена';
  return SignStatus === DocumentSignStatuses.partial_signed ? 'Ждёт остальных подписей' : '';
}
