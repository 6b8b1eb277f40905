import { catchError, concatMap, defaultIfEmpty, defer, from, map, Observable, of, switchMap, take, tap, timer, toArray } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer, untilAnswered } from 'corvane/core/http-requests/until-answered';
import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import type { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { DocumentIdentity } from './core/document-identity';
import { DocumentSignStatuses } from './core/document-sign-statuses';
import { isWithAuthor } from './core/document-statuses';
import type { DocumentService } from './document.service';
import type { DocumentOutcome } from './form/document-outcome';
import type { DocumentBaseModel } from './models/document-base.model';
import { DocumentModuleOptions } from './models/document-module.options';
import { rememberWay } from './unfinished-documents.service';

/** The result of a sending. If documents weren't sent, the user has already been told why. */
export interface Sending {
  outcome: Extract<DocumentOutcome, 'signed' | 'sent' | 'not_sent' | 'unknown'>;
  /** The reason why the documents weren't sent, or may not have been. */
  refusal?: ErrorModel;
  /** The user may sign, but not send. */
  isBarred?: boolean;
  /** Of several documents, those that weren't sent although others were. */
  leftIds?: string[];
}

/** The result of one request to send, with the bank's refusals. */
interface Attempt extends Pick<Sending, 'outcome' | 'leftIds'> {
  refusals: ErrorModel[];
  /** None of the documents was sent, also if the bank has only named some. */
  isNoneSent?: boolean;
}

const mayNotSend = 3004;
/** How often the state of documents is read after their signature, and how long it may need to arrive there, in milliseconds. */
const mostReads = 4;
const moment = 700;

/** How saved documents get to the bank, from forms as well as from lists: the user signs them, then they are sent. */
export class DocumentRoad {
  /** Closes the signing screen, which stays open until the documents have been sent. */
  private _endSigning?: () => void;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _signing?: SigningFormManagerBaseService | null,
  ) {}

  /** Yields the documents that were signed: all, some of several, or none when the user has cancelled. */
  sign(documents: DocumentIdentity | DocumentIdentity[], isSentNext = false): Observable<DocumentIdentity[]> {
    const signing = defer(() => {
      if (!this._signing) throw ErrorModel.create('Нет средств подписи');
      return this._signing.openSigning(documents, false, isSentNext);
    });
    return this._remember(documents, signing, true).pipe(
      take(1),
      map((result) => {
        if (!result) return [];
        const { end, signedIds } = result;
        this._endSigning = end;
        const ids = signedIds?.map(String);
        return [documents].flat().filter(({ Id }) => !ids || ids.includes(String(Id)));
      }),
    );
  }

  /**
   * Never fails: the outcome tells whether the bank has the documents, if that is known. Completes without a value when the
   * session has ended.
   */
  send(documents: DocumentIdentity | DocumentIdentity[]): Observable<Sending> {
    const list = [documents].flat();
    const endSigning = () => {
      this._endSigning?.();
      this._endSigning = undefined;
    };
    return this._remember(documents, this._trySending(documents)).pipe(
      // The screen closes before the result is told, and also when nobody waits for the result any more.
      tap({ next: endSigning, unsubscribe: endSigning, complete: endSigning }),
      switchMap((attempt) => {
        const { outcome } = attempt;
        return outcome === 'sent' || outcome === 'signed' ? of<Sending>({ outcome }) : this._tell(list, attempt);
      }),
    );
  }

  private _remember<T>(documents: DocumentIdentity | DocumentIdentity[], work: Observable<T>, isBeingAsked = false): Observable<T> {
    return rememberWay(this._documents.companyId, [documents].flat(), work, { isBeingAsked });
  }

  private _trySending(documents: DocumentIdentity | DocumentIdentity[]): Observable<Attempt> {
    return defer(() => this._documents.sendDocuments(documents)).pipe(
      defaultIfEmpty([]),
      map((results) => results.flatMap(({ ErrorModel: refusal, IsSuccess }) => (IsSuccess ? [] : (refusal ?? new ErrorModel())))),
      switchMap((refusals) => (refusals.length ? this._settle([documents].flat(), refusals) : of<Attempt>({ outcome: 'sent', refusals }))),
    );
  }

  /** After a lost answer, or a gateway's error, the documents themselves are read to find out whether they were sent. */
  private _settle(documents: DocumentIdentity[], refusals: ErrorModel[]): Observable<Attempt> {
    const isLost = refusals.some(isLostAnswer);
    const read = () => this._readUnsent(documents);
    return (isLost ? untilAnswered(read) : defer(read)).pipe(
      switchMap((unsent) => {
        if (!unsent.length) return of<Attempt>({ outcome: 'sent', refusals });
        const ready = unsent.filter(({ Status }) => Status.SignStatus !== DocumentSignStatuses.partial_signed);
        if (!ready.length) return of<Attempt>({ outcome: 'signed', refusals });
        const isNoneSent = unsent.length === documents.length;
        if (ready.length === unsent.length) {
          const isAboutAll = isLost || ready.length === 1 || refusals.every(({ ErrorCode }) => ErrorCode === mayNotSend);
          return isAboutAll ? of<Attempt>({ outcome: 'not_sent', refusals, isNoneSent }) : this._sendEach(documents, ready);
        }
        // The bank takes all documents of a request or none, so those that need more signatures are left out and the others are sent again.
        const ids = ready.map(({ Id }) => String(Id));
        return this._trySending(documents.filter(({ Id }) => ids.includes(String(Id)))).pipe(
          map((attempt): Attempt => ({
            ...attempt,
            outcome: attempt.outcome === 'sent' ? 'signed' : attempt.outcome,
            isNoneSent: isNoneSent && attempt.isNoneSent,
          })),
        );
      }),
      catchError(() => of<Attempt>({ outcome: isLost ? 'unknown' : 'not_sent', refusals })),
    );
  }

  /**
   * A single document without enough money holds back all that are sent together. Sent one by one, the others get to the bank, and the user
   * learns which one was refused.
   */
  private _sendEach(documents: DocumentIdentity[], ready: DocumentBaseModel[]): Observable<Attempt> {
    return from(ready).pipe(
      concatMap((document) => {
        const identity = documents.filter(({ Id }) => String(Id) === String(document.Id));
        return this._trySending(identity).pipe(map((attempt) => ({ attempt, document })));
      }),
      toArray(),
      map((attempts) => {
        const left = attempts.filter(({ attempt: { outcome } }) => outcome !== 'sent');
        const isUnknown = left.some(({ attempt: { outcome } }) => outcome === 'unknown');
        return {
          outcome: isUnknown ? 'unknown' : left.length ? 'not_sent' : 'sent',
          refusals: left.flatMap(({ attempt: { refusals }, document }) => refusals.map((refusal) => nameDocument(refusal, document))),
          isNoneSent: left.length === documents.length,
          leftIds: left.map(({ document: { Id } }) => String(Id)),
        };
      }),
    );
  }

  /** Only signed documents are sent, so one that reads as unsigned was read a moment too early. */
  private _readUnsent(documents: DocumentIdentity[], reads = mostReads): Observable<DocumentBaseModel[]> {
    return this._documents.getDocumentsNow(documents).pipe(
      map((known) => {
        if (known.length < documents.length) throw ErrorModel.create('Документ не найден');
        return known.filter(({ Status }) => isWithAuthor(Status.Status));
      }),
      switchMap((unsent) => {
        const isTooEarly = unsent.some(({ Status }) => Status.SignStatus === DocumentSignStatuses.not_signed);
        return isTooEarly && reads > 1 ? timer(moment).pipe(switchMap(() => this._readUnsent(documents, reads - 1))) : of(unsent);
      }),
    );
  }

  private _tell(documents: DocumentIdentity[], { isNoneSent, leftIds, outcome, refusals }: Attempt): Observable<Sending> {
    const [barred] = refusals.filter(({ ErrorCode }) => ErrorCode === mayNotSend);
    const others = refusals.filter(({ ErrorCode }) => ErrorCode !== mayNotSend);
    const refusal = this._documents.explainSendError(joinReasons(others.length ? others : refusals), outcome === 'not_sent');
    const sending: Sending = { outcome, refusal, leftIds, isBarred: Boolean(barred) };
    const { ShowModalErrrorSend, Hide3004ErrorDocumentTypes } = DocumentModuleOptions.Instance.DocumentOptions;
    const isSilent = !ShowModalErrrorSend || documents.some(({ DocType }) => DocType && Hide3004ErrorDocumentTypes.includes(DocType));
    const isPartlySent = leftIds && leftIds.length < documents.length;
    const title = isPartlySent ? 'Отправлены не все документы' : 'Документы подписаны, но не отправлены';
    if (others.length) this._documents.showSendError(refusal, isPartlySent || (isNoneSent && documents.length > 1) ? title : undefined);
    const read = barred && !isSilent ? this._documents.showModalErrrorSend(barred.ErrorText) : of(undefined);
    return read.pipe(map(() => sending));
  }
}

function nameDocument(
  { ErrorCode, ErrorText }: ErrorModel,
  document: DocumentBaseModel & { Contragent?: { Fullname?: string } },
): ErrorModel {
  const name = [`№ ${document.DocNumber ?? ''}`, cleanCompanyName(document.Contragent?.Fullname)].filter(Boolean).join(', ');
  return ErrorModel.create(`${escapeHtml(name)}: ${ErrorText ?? ''}`, ErrorCode);
}

/** The bank may give a different reason for each kind of document. */
function joinReasons(refusals: ErrorModel[]): ErrorModel {
  const texts = new Set(refusals.map(({ ErrorText }) => ErrorText).filter(Boolean));
  return texts.size > 1 ? ErrorModel.create([...texts].join('\n'), refusals[0].ErrorCode) : refusals[0];
}
