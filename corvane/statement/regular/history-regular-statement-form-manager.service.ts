/*
 * Opens and fills the form for a regular statement. `openModal` passes the chosen statement on
 * through the subject of RegularStatementService and goes to the form's page. `prepare` loads
 * accounts, organization, times and the right to sign, then sets up a form that the caller made;
 * an existing statement is loaded anew by its id.
 */
import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { forkJoin, map, Observable, of, take } from 'rxjs';

import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { StatementCompaniesService } from 'corvane/statement/statement-companies.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { HistoryRegularStatementModel } from './history-regular-statement.model';
import { HistoryRegularStatementsService } from './history-regular-statements.service';
import type {
  HistoryRegularStatementFormModalViewModel,
  RegularStatementFormConfig,
} from './history-regular-statement-form-modal.view-model';
import { RegularStatementService } from './regular-statement.service';

/** Prepares the form of a regular statement with the data that it needs. */
@Injectable()
export class HistoryRegularStatementFormManagerService {
  constructor(
    private readonly _statements: HistoryRegularStatementsService,
    private readonly _companies: StatementCompaniesService,
    private readonly _user: UserCorporateService,
    private readonly _signing: SigningFormManagerBaseService,
    private readonly _chosen: RegularStatementService,
    private readonly _router: Router,
  ) {}

  /** Opens the form on a page of its own, as it is too long for a window on the phone. */
  openModal(_formFactory: unknown, _config: RegularStatementFormConfig, statement?: HistoryRegularStatementModel): void {
    // Published before the navigation, so the page can find it there. For a new statement null
    // replaces the one chosen earlier.
    this._chosen.currentRegularStatement$.next(statement ?? null);
    // An Id becomes one more segment of the route; a statement without one leads to the bare page.
    void this._router.navigate(['/cabinet/statement/regular-create', ...(statement?.Id ? [statement.Id] : [])]);
  }

  /** With `id` the form changes that statement. */
  prepare<T extends HistoryRegularStatementFormModalViewModel>(form: T, config: RegularStatementFormConfig, id?: string): Observable<T> {
    const claim = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.scheduled_statement_request);
    // `forkJoin` yields when all sources have completed, hence `take(1)` for the right to sign. A
    // single failure leaves the form unfilled.
    return forkJoin({
      accounts: this._companies.getAccounts(),
      organization: this._user.getOrganization(),
      times: this._statements.getTimeIntervals(),
      canSign: this._signing.canSign(claim).pipe(take(1)),
      statement: id ? this._statements.getById(id) : of(undefined),
    }).pipe(
      map(({ accounts, canSign, organization, statement, times }) => {
        form.initialize(accounts, { Email: organization.EmailRKO }, times, canSign, config);
        // Needs the form set up by `initialize`. Without an id it gets undefined.
        form.fromModel(statement);
        return form;
      }),
    );
  }
}
