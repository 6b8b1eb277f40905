import { catchError, concat, EMPTY, ignoreElements, Observable, of, switchMap, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { guid } from 'corvane/core/utils/guid';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** A transfer that the form has saved, or is about to save. */
export interface TransferVersion {
  readonly DocType: DocumentTypes;
  /** By this the bank recognises a save that is repeated. */
  readonly ClientUuid: string;
  Id?: DocumentId;
  /** Repeats a save whose answer was lost, as the new answer tells the id. */
  findId?: () => Observable<{ id: DocumentId }>;
  /** Its deletion has failed, or only the answer to that was lost. So it can't be changed any more, and is deleted at the next try. */
  mayBeGone?: boolean;
}

const formerMayRemain = () => ErrorModel.create('Прежний вариант перевода мог остаться в документах. Повторите, чтобы не заплатить дважды');

/**
 * The type of a transfer depends on the receiving card, and a stored transfer keeps its type. So another type is another transfer, and only
 * the one that was saved last stays.
 */
export class TransferVersions {
  private _all: TransferVersion[] = [];

  /** The form changes a stored transfer. */
  open(DocType: DocumentTypes, Id?: DocumentId): void {
    this._all = [{ DocType, ClientUuid: guid(), Id }];
  }

  /** The transfer of this type that can be changed, or a new one. */
  choose(type: DocumentTypes): TransferVersion {
    const found = this._all.find(({ DocType, mayBeGone }) => DocType === type && !mayBeGone);
    if (found) return found;
    const version = { DocType: type, ClientUuid: guid() };
    this._all.push(version);
    return version;
  }

  /** What the bank may have besides this version, the youngest first. */
  findOthers(version: TransferVersion): TransferVersion[] {
    return this._all.filter((other) => other !== version && (other.Id !== undefined || other.findId)).reverse();
  }

  /** Once this version has been saved, the others are deleted. What fails is tried again after the next save. */
  keepLast<T extends { Id?: DocumentId }>(
    version: TransferVersion,
    save: Observable<T | null>,
    remove: (former: TransferVersion) => Observable<unknown>,
  ): Observable<T | null> {
    const others = this.findOthers(version);
    return save.pipe(
      catchError((failure) => throwError(() => (others.length && isLostAnswer(failure) ? formerMayRemain() : failure))),
      switchMap((saved) => {
        if (!saved) return of(saved);
        version.Id = saved.Id;
        const deletions = others.map((former) => this._forget(former, findId(former).pipe(switchMap(() => remove(former)))));
        return concat(
          concat(...deletions).pipe(
            ignoreElements(),
            catchError(() => throwError(formerMayRemain)),
          ),
          of(saved),
        );
      }),
    );
  }

  /** The user gives up the form's transfer. It is deleted, unless somebody has signed it: then the form keeps its id. */
  giveUp<T>(form: { Id?: DocumentId }, deletion: Observable<T>): Observable<T> {
    const version = this._all.find(({ Id }) => Id !== undefined && Id === form.Id);
    return version ? this._forget(version, deletion, () => form.Id !== undefined) : deletion;
  }

  private _forget<T>(version: TransferVersion, deletion: Observable<T>, isKept = () => false): Observable<T> {
    const forget = () => (this._all = this._all.filter((one) => one !== version || isKept()));
    return deletion.pipe(tap({ next: forget, complete: forget, error: () => (version.mayBeGone = !isKept()) }));
  }
}

/** Completes without a value when the bank has never had this transfer. */
function findId(version: TransferVersion): Observable<unknown> {
  if (version.Id !== undefined || !version.findId) return of(version);
  return version.findId().pipe(
    tap(({ id }) => (version.Id = id)),
    catchError((failure) => (isLostAnswer(failure) ? throwError(() => failure) : EMPTY)),
  );
}
