import { Inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, filter, map, Observable, of, switchMap, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { guid } from 'corvane/core/utils/guid';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { forThisPage } from 'corvane/document/core/for-this-page';
import type { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import {
  HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS,
  HistoryPrintAccountNumbersOptions,
} from 'corvane/statement/requested/history-print-account-statements-action.service';
import { HistoryRegularStatementModel } from './history-regular-statement.model';
import { HistoryRegularStatementsService } from './history-regular-statements.service';
import { RegularStatementRequestType } from './regular-statement.enums';

/** A claim, and how its signing and sending ended. */
export interface RegularClaimEnding {
  claim: DocumentIdentity;
  outcome: DocumentOutcome;
}

/** Runs the actions of regular statements by their names. */
export abstract class RegularStatementsActionService {
  /** Ignores unknown actions. */
  handleDocumentsAction(action: string, model: HistoryRegularStatementModel, cancelEvent?: boolean): Observable<RegularClaimEnding> {
    if (action === DocumentActions.sign_and_send) return this.createRegularStatement(model, cancelEvent);
    return action === DocumentActions.delete ? this.deleteRegularStatement(model) : EMPTY;
  }

  abstract createRegularStatement(model: HistoryRegularStatementModel, cancelEvent?: boolean): Observable<RegularClaimEnding>;
  abstract deleteRegularStatement(model: HistoryRegularStatementModel): Observable<RegularClaimEnding>;
}

/** Starts, changes and ends regular statements, each with a claim that the user signs. */
@Injectable()
export class HistoryRegularStatementsActionService extends RegularStatementsActionService {
  /** The `clientUuid` of each claim to end a statement, by statement. A repeated attempt uses the same one until the bank has answered. */
  private readonly _endings = new Map<string | undefined, string>();

  constructor(
    private readonly _statements: HistoryRegularStatementsService,
    private readonly _documents: ITemplateRouteResolver,
    @Inject(HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS) protected readonly _options: HistoryPrintAccountNumbersOptions,
    private readonly _modals: IModalService,
    _translate: TranslateService,
    protected readonly _signing: SigningFormManagerBaseService,
  ) {
    super();
  }

  /**
   * With `cancelEvent` the claim is deleted when the user cancels its signing. `clientUuid` keeps the bank from making a second claim
   * when the request is repeated. If the user has left the form before the claim is saved, they aren't asked for a signature.
   */
  override createRegularStatement(
    claim: HistoryRegularStatementModel,
    cancelEvent = true,
    clientUuid: string = guid(),
    form?: { isAway?: boolean },
  ): Observable<RegularClaimEnding> {
    return forThisPage(this._statements.save(claim, clientUuid)).pipe(
      tap({ error: (failure) => this._modals.showError(failure) }),
      switchMap((identity) =>
        (form?.isAway ? of<DocumentOutcome>('saved') : this._documents.signAndSend(identity, cancelEvent)).pipe(
          tap((outcome) => outcome !== 'cancelled' && this._statements.changed$.next()),
          map((outcome) => ({ claim: identity, outcome })),
        ),
      ),
    );
  }

  /** Completes without a value when the user doesn't confirm. */
  override deleteRegularStatement(statement: HistoryRegularStatementModel): Observable<RegularClaimEnding> {
    return this._modals.ask({ title: 'Отключить регулярную выписку?', yes: 'Отключить' }).pipe(
      filter(Boolean),
      switchMap(() => {
        const claim = Object.assign(new HistoryRegularStatementModel(), {
          ...pickSettings(statement),
          RequestType: RegularStatementRequestType.disconnect,
          // The claim names a company only if it isn't the user's own.
          ClientId: statement.IsVisired ? statement.clientId : undefined,
          clientId: statement.IsVisired ? statement.clientId : undefined,
        });
        const { RequestIdToChange: reference } = statement;
        const name = this._endings.get(reference) ?? guid();
        this._endings.set(reference, name);
        return this.createRegularStatement(claim, true, name).pipe(tap(() => this._endings.delete(reference)));
      }),
    );
  }
}

/** On the phone these actions also return to the list. */
@Injectable()
export class HistoryRegularStatementsActionMobileService extends HistoryRegularStatementsActionService {
  constructor(
    statements: HistoryRegularStatementsService,
    documents: ITemplateRouteResolver,
    @Inject(HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS) options: HistoryPrintAccountNumbersOptions,
    modals: IModalService,
    translate: TranslateService,
    signing: SigningFormManagerBaseService,
    private readonly _router: Router,
  ) {
    super(statements, documents, options, modals, translate, signing);
  }

  toList(): void {
    void this._router.navigate(['/cabinet/statement'], { queryParams: { mode: 'regular' }, replaceUrl: true });
  }
}

/** The settings of the statement, which the claim to end it has to repeat. */
function pickSettings(statement: HistoryRegularStatementModel): Partial<HistoryRegularStatementModel> {
  const { AccId, Emails, Format, GenerateWhenEmpty, Leftovers, PeriodType, RequestIdToChange } = statement;
  const { TimeIntervalId, TurnoversPerDay, UnloadType, ZeroTurnovers } = statement;
  return {
    AccId,
    Emails,
    Format,
    GenerateWhenEmpty,
    Leftovers,
    PeriodType,
    RequestIdToChange,
    TimeIntervalId,
    TurnoversPerDay,
    UnloadType,
    ZeroTurnovers,
  };
}
