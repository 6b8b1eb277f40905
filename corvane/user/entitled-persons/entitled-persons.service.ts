/*
 * Reads and saves the company's contact persons and tells listeners when the list has changed.
 * Each read asks for the list through the request service, and a single person is picked out of
 * that same list. A save yields the id only after the answer has been checked, and announces the
 * change just before that, so a failed save announces nothing.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { map, Observable, Subject, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { assertArray } from 'corvane/core/utils/array.utils';
import { EntitledPersonDto, EntitledPersonModel } from './entitled-person.model';
import { EntitledPersonsModuleOptions } from './entitled-persons-module.options';

interface EntitledPersonsDto {
  /**
   * One person may come as a bare object instead of an array, so the reader passes this through
   * `assertArray` before mapping.
   */
  entitledPersonElement?: EntitledPersonDto | EntitledPersonDto[];
}

/** The company's contact persons. Currency control uses the same list. */
@Injectable({ providedIn: 'root' })
export class EntitledPersonsService {
  private readonly _listChange = new Subject<void>();
  /** Emits after a change: lists of the persons must be read again. */
  readonly onEntitledPersonsListChange$ = this._listChange.asObservable();

  private readonly _writes = new NamedWrites();

  constructor(private readonly _request: AuthorizedRequestService) {}

  getEntitledPersons(): Observable<EntitledPersonModel[]> {
    return this._request
      .getLocked(EntitledPersonsModuleOptions.Instance.EndPoints.GetList)
      .pipe(
        map((response) =>
          assertArray(readAnswer<EntitledPersonsDto | null>(response)?.entitledPersonElement).map(
            (person) => new EntitledPersonModel(person),
          ),
        ),
      );
  }

  /**
   * Loads the whole list and searches it by id. An unknown id ends in an error, not in
   * `undefined`, so subscribers need an error handler.
   */
  getEntitledPerson(id: string): Observable<EntitledPersonModel> {
    return this.getEntitledPersons().pipe(
      map((persons) => {
        // The route gives a text, and the bank may send a number.
        const person = persons.find(({ Id }) => String(Id) === id);
        if (!person) throw ErrorModel.create('Контактное лицо не найдено');
        return person;
      }),
    );
  }

  /** Yields the person's id. */
  saveEntitledPerson(person: EntitledPersonModel): Observable<string> {
    const url = EntitledPersonsModuleOptions.Instance.EndPoints.Create;
    // `run` calls this with the headers to send, so they must be passed on with the body.
    const send = (headers: HttpHeaders) => this._request.postLocked(url, person.toDto(), { headers });
    return this._writes.run(person.toDto(), send).pipe(
      map((response) => {
        const { ErrorModel: error, Result } = OperationFunctionResultModel.handleResponse<{ id: string }>(response);
        // An answer with neither an error nor a result counts as a failure too, and then a blank
        // `ErrorModel` is thrown. Throwing here skips the `tap` below.
        if (error || !Result) throw error ?? new ErrorModel();
        return Result.id;
      }),
      tap(() => this.setEntitledPersonsListChange()),
    );
  }

  setEntitledPersonsListChange(): void {
    // The signal carries no data and isn't replayed: a list that subscribes later has to do its
    // own first read.
    this._listChange.next();
  }
}
