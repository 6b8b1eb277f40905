import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { map, Observable, of } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { createIndex } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CompleteListService } from './complete-list.service';
import { getDocumentKind } from './kinds/document-kind';
import type { Subject } from './kinds/signing-terms';

/** A claim that still waits for signatures, to be sent, for its day, or for the bank. */
export interface AwaitedClaim<TClaim extends DocumentBaseModel = DocumentBaseModel> {
  document: TClaim;
  /** The title of the document, or of its kind. */
  title: string;
  /** What it waits for, as a text for the user. */
  reason: string;
  /** The company may make another such claim while this one waits. */
  allowsMore?: boolean;
  /** Found for another document: perhaps it asks for the same, perhaps not. */
  isAlike?: boolean;
}

/** Some claims name the day on which the bank has to carry them out. */
type DatedClaim = DocumentBaseModel & { CloseDate?: string; repaymentDate?: string };

@Injectable({ providedIn: 'root' })
export class AwaitedClaimsService {
  constructor(private readonly _lists: CompleteListService) {}

  /** Finds waiting claims of the last month, and older ones that the bank will carry out on a certain day. */
  find<TClaim extends DocumentBaseModel>(
    types: DocumentTypes[],
    isAbout: (claim: TClaim) => boolean,
    refresh = false,
  ): Observable<AwaitedClaim<TClaim>[]> {
    return this._lists.read(types, DateRangeModel.getLastYear(), { refresh, isWhole: true }).pipe(
      map(({ documents }) =>
        (documents as TClaim[])
          .filter(isAbout)
          .map((document) => ({
            document,
            title: document.Title || (getDocumentKind(document.DocType)?.title ?? ''),
            reason: getReason(document),
            allowsMore: document.Status.Complete || getSubject(document)?.allowsMore,
          }))
          .filter(({ reason }) => reason),
      ),
    );
  }

  /** Finds waiting claims about the same thing; without an `act` in `about`, whatever they ask for. */
  findAbout(types: DocumentTypes[], about: Partial<Subject> = {}, refresh = false): Observable<AwaitedClaim[]> {
    return this.find(types, (claim) => isAbout(claim, about), refresh);
  }

  /**
   * Finds another document that asks for the same, unless this kind of document may be repeated. One that is certainly the same
   * (not `isAlike`) comes before one that is only alike, and one that the bank already has before one that it hasn't.
   */
  findSame(document: DocumentBaseModel): Observable<AwaitedClaim | undefined> {
    const subject = getSubject(document);
    if (!subject || subject.allowsMore || subject.until === 'signed' || !document.DocType) return of(undefined);
    return this.find([document.DocType], (claim) => !isUnsigned(claim) && !!compareClaims(document, claim), true).pipe(
      map((claims) => {
        const others = claims.map((claim) => ({ ...claim, isAlike: compareClaims(document, claim.document) === 'alike' }));
        const same = others.filter(({ isAlike }) => !isAlike);
        return same.find((claim) => !isWithAuthor(claim.document.Status.Status)) ?? same[0] ?? others[0];
      }),
    );
  }
}

/** Compares what two claims ask for: certainly the same, perhaps the same ("alike"), or something different. */
export function compareClaims(claim: DocumentBaseModel, other: DocumentBaseModel): 'same' | 'alike' | undefined {
  const [subject, known] = [getSubject(claim), getSubject(other)];
  if (!subject || !known || subject.allowsMore || known.allowsMore) return undefined;
  if (claim.DocType !== other.DocType || String(claim.Id) === String(other.Id)) return undefined;
  if (String(subject.act ?? '') !== String(known.act ?? '') || !isShared(subject.of, known.of)) return undefined;
  return subject.details === known.details && !other.Status.Complete ? 'same' : 'alike';
}

/** Whether a claim is about that thing and asks for that act. Missing values match any. */
export function isAbout(claim: DocumentBaseModel, { act, of: thing }: Partial<Subject>): boolean {
  const subject = getSubject(claim);
  if (!subject || (thing !== undefined && !isShared(subject.of, thing))) return false;
  return act === undefined || String(subject.act ?? '') === String(act);
}

/** Finds claims by what they are about, as `isAbout` does, but for thousands of things. */
export function indexBySubject<T extends DocumentBaseModel>(claims: readonly T[]): (thing: string) => T[] {
  return createIndex(claims, (claim) => {
    const subject = getSubject(claim);
    return subject ? [subject.of].flat().map(String) : [];
  });
}

function isShared(one: Subject['of'], other: Subject['of']): boolean {
  const others = [other].flat().map(String);
  return [one].flat().some((thing) => others.includes(String(thing)));
}

export function getSubject(document: DocumentBaseModel): Subject | undefined {
  const terms = getDocumentKind(document.DocType)?.signing;
  return terms && terms !== 'never' ? terms.subject(document) : undefined;
}

function isUnsigned({ Status }: DocumentBaseModel): boolean {
  return isWithAuthor(Status.Status) && Status.SignStatus === DocumentSignStatuses.not_signed;
}

/** The bank never reports the end of some claims, so after a month it counts as done with them. */
export function isRecent({ DocDate }: DocumentBaseModel): boolean {
  return !!DocDate && !dayjs(DocDate).isBefore(DateRangeModel.getLastMonth().From, 'day');
}

function getReason(claim: DatedClaim): string {
  const { CloseDate, repaymentDate, Status } = claim;
  const { isPrepared, until } = getSubject(claim) ?? {};
  const day = CloseDate ?? repaymentDate;
  if (Status.Complete && until === 'forever') return 'Банк уже исполнил её';
  if (isAtWork(Status.Status) && day) return `Банк выполнит заявку ${formatDateTostring(readBankDate(day))}`;
  // A deferred payment waits for money as long as it takes.
  if (isAtWork(Status.Status) && until === 'forever') return 'Банк уже работает над заявкой';
  if (!isRecent(claim)) return '';
  if (isAtWork(Status.Status)) return until === 'done' ? 'Банк уже работает над заявкой' : '';
  if (!isWithAuthor(Status.Status)) return '';
  if (isUnsigned(claim) && isPrepared) return 'Ждёт подписи';
  if (Status.SignStatus === DocumentSignStatuses.signed) return 'Заявка подписана, но не отправлена';
  return Status.SignStatus === DocumentSignStatuses.partial_signed ? 'Ждёт остальных подписей' : '';
}
