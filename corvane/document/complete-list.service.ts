import { Injectable, Injector, runInInjectionContext } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { isTrouble } from 'corvane/core/http-requests/until-answered';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { getDocumentKind } from './kinds/document-kind';
import { identifyTypes } from './kinds/identify-types';

interface ListOptions {
  refresh?: boolean;
  /** The most documents that the bank sends of its common list. */
  most?: number;
  /** Reads documents whole whose list only has some of their fields. */
  isWhole?: boolean;
}

/** The documents of a company, also those that some banks leave out of their common list (`DocumentKind.ownList`). */
@Injectable({ providedIn: 'root' })
export class CompleteListService {
  constructor(
    private readonly _history: HistoryService,
    private readonly _documents: DocumentService,
    private readonly _injector: Injector,
  ) {}

  read(
    types: DocumentTypes[],
    period: DateRangeModel,
    { isWhole, most, refresh }: ListOptions = {},
  ): Observable<{ documents: DocumentBaseModel[]; isCut: boolean; isPartial: boolean }> {
    return forkJoin([
      this._history.getDocumentListForIdenties(identifyTypes(types), period, true, refresh, most),
      forkJoin([of([]), ...types.map((type) => this._readOwnList(type))]),
    ]).pipe(
      switchMap(([lists, ownLists]) => {
        const listed = lists.flatMap(({ Documents }) => Documents);
        const known = new Set(listed.map(({ Id }) => String(Id)));
        // These lists may give the moment at which a document was made: in the far east that is tomorrow when the bank's day still lasts.
        const isInPeriod = ({ DocDate }: DocumentBaseModel) =>
          !DocDate || period.isInRange(DocDate) || period.isInRange(getBankNow(DocDate));
        const others = ownLists.flatMap((list) => list ?? []).filter((document) => !known.has(String(document.Id)) && isInPeriod(document));
        const whole = isWhole && others.length ? this._documents.getDocumentsNow(others).pipe(catchError(() => of(others))) : of(others);
        return whole.pipe(
          map((found) => ({
            documents: [...listed, ...found],
            isCut: !!most && listed.length >= most,
            isPartial: ownLists.includes(undefined),
          })),
        );
      }),
    );
  }

  /** Undefined if the bank doesn't answer: the other documents are shown then. What it refuses counts as empty. */
  private _readOwnList(docType: DocumentTypes): Observable<DocumentBaseModel[] | undefined> {
    const read = getDocumentKind(docType)?.ownList;
    if (!read) return of([]);
    return runInInjectionContext(this._injector, read).pipe(
      map((records) => records.map((record) => this._documents.createDocumentFromDto({ ...record, docType }))),
      catchError((failure) => of(isTrouble(failure) ? undefined : [])),
    );
  }
}
