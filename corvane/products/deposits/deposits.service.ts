import { Injectable } from '@angular/core';
import { catchError, concat, defer, EMPTY, forkJoin, ignoreElements, map, Observable, of, switchMap, tap, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { DepositFormManagerService } from './deposit-form-manager.service';
import { DepositModuleOptions } from './deposit-module.options';
import { DepositEndPoints } from './deposit.end-points';
import { DepositRequestDto } from './opening/deposit-request.dto';
import { DepositProgramGroup, DepositProgramGroups, groupDepositPrograms } from './programs/deposit-program-group';
import { DepositProgramDto } from './programs/deposit-program.dto';
import { readPersonalOffers } from './programs/personal-offers';

const unavailable = 'Сервис временно недоступен';

/** Reads the deposits that the company can open, and creates the claim to open one. */
@Injectable()
export class DepositsService {
  /** The bank's maximum for any deposit. */
  readonly MaxAmount = 500_000_000;

  /** The cached lists of the active company. Incomplete answers aren't cached. */
  private readonly _known = keepForCompany<{ groups?: DepositProgramGroups; personal?: DepositProgramDto[] }>(() => ({}));
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _formManager: DepositFormManagerService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /** The bank's public programmes. Empty when they can't be read. */
  getDepositProgramList(): Observable<DepositProgramDto[]> {
    return this._readPrograms().pipe(
      catchError((error) => {
        console.error('Не удалось получить список депозитных програм: ', error);
        return of([]);
      }),
    );
  }

  /** The company's personal offers, the newest first. When they can't be read, returns the ones read last. */
  getPersonalDeposit(): Observable<DepositProgramDto[]> {
    return defer(() => {
      const known = this._known.value;
      return readPersonalOffers(this._request).pipe(
        tap((offers) => (known.personal = offers)),
        catchError(() => of(known.personal ?? [])),
      );
    });
  }

  /** All deposits that the company can open, personal offers first. Fails when one of the lists can't be read, as it would be incomplete. */
  getDepositProgramGroups(): Observable<DepositProgramGroups> {
    return defer(() => {
      const known = this._known.value;
      if (known.groups) return of(known.groups);
      return forkJoin([readPersonalOffers(this._request), this._readPrograms()]).pipe(
        map((lists) => this._groupDepositPrograms(lists.flat())),
        tap((groups) => (known.groups = groups)),
      );
    });
  }

  /** Several personal offers can have the same code, so pass the `key` if it is known. */
  getProgramByCode(code: string, key?: string): Observable<DepositProgramGroup | undefined> {
    return this.getDepositProgramGroups().pipe(
      map((groups) => (key ? groups.get(key) : [...groups.values()].find((group) => group.code === code))),
    );
  }

  /**
   * Creates the claim, has it signed and sends it. Emits the result of the form manager. After a failure it shows the error and completes without a value. The user isn't asked for a
   * signature if they have left the form before the claim is created. `onEnd` hears what has become of the claim.
   */
  createDepositRequest(
    data: DepositRequestDto,
    shown?: { isAway?: boolean },
    onEnd?: (claim: DocumentIdentity, outcome: DocumentOutcome) => void,
  ): Observable<string> {
    const work = this._notices.follow();
    return this._createClaim(data).pipe(
      switchMap((id) => this._sign(id, shown?.isAway, onEnd)),
      // Read the offers again: a personal offer can be accepted only once.
      tap(() => (this._known.value = {})),
      catchError((failure) => {
        work.fail(ErrorModel.create(ErrorModel.safeCast(failure).ErrorText || unavailable));
        return EMPTY;
      }),
    );
  }

  private _readPrograms(): Observable<DepositProgramDto[]> {
    return this._request
      .get(DepositEndPoints.GetDepositPrograms)
      .pipe(map(({ Data }) => unwrapResponse<DepositProgramDto>(Data).map(readProgram)));
  }

  private _groupDepositPrograms(programs: DepositProgramDto[]): DepositProgramGroups {
    return groupDepositPrograms(programs, DepositModuleOptions.Instance.DisabledDepositCodes);
  }

  private _createClaim(data: DepositRequestDto): Observable<DocumentId> {
    const claim = { ...data, docModule: DocumentModules.rozuvoz, docType: DocumentTypes.request_open_contr };
    const url = DepositEndPoints.CreateDepositRequest;
    // If the answer is lost and the user tries again with the same data, the server recognises the same claim.
    return this._writes
      .run(claim, (headers) => this._request.post(url, claim, { headers }))
      .pipe(
        catchError((error) => {
          console.error('Не удалось создать заявку на депозит: ', error);
          const { ErrorText, IsSilent, StatusCode = 500 } = ErrorModel.safeCast(error);
          throw ErrorModel.create(StatusCode < 500 && !IsSilent && ErrorText ? ErrorText : unavailable);
        }),
        map(readCreatedId),
      );
  }

  private _sign(id: DocumentId, isAway?: boolean, onEnd?: (claim: DocumentIdentity, outcome: DocumentOutcome) => void): Observable<string> {
    const form = new DocumentCreateFormViewModel(DocumentTypes.request_open_contr, DocumentModules.rozuvoz);
    form.Id = id;
    form.IsCreatedHere = true;
    form.isAway = isAway;
    return this._formManager.applyAction(form, DocumentActions.sign_and_send, true).pipe(
      tap(() => onEnd?.(form.toIdentity(), form.run.outcome)),
      // Delete the claim, as the next attempt creates a new one.
      catchError((failure) => {
        const deletion = this._formManager.cancelDocCreating(form).pipe(
          ignoreElements(),
          catchError(() => EMPTY),
        );
        return concat(
          deletion,
          throwError(() => failure),
        );
      }),
    );
  }
}

/** A refusal may have no reason, and an answer may lack the claim's id. */
function readCreatedId({ Data }: ResponseModel): DocumentId {
  const { errorCode, errorText, id } = (Data ?? {}) as { errorCode?: unknown; errorText?: string; id?: DocumentId };
  if (errorCode || !id) throw ErrorModel.create(errorText || unavailable);
  return id;
}

/** A program with a single way to pay the interest may come without a list, and one that is no longer offered with the text "false". */
function readProgram(program: DepositProgramDto): DepositProgramDto {
  const isOn = (flag: unknown) => Boolean(flag) && flag !== 'false';
  const [active, move, opportEarlyTerminate, remove] = [program.active, program.move, program.opportEarlyTerminate, program.remove].map(
    isOn,
  );
  return { ...program, active, move, opportEarlyTerminate, percentPaymentTypes: assertArray(program.percentPaymentTypes), remove };
}
