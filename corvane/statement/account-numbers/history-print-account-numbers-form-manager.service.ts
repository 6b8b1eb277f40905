/*
 * Gathers everything the statement order form depends on and hands it over as one ready form. The
 * accounts, the depth conditions, the organization and the user's settings are requested together.
 * From them a filter form is built first, because its state supplies the accounts and period from
 * which the print form is initialized. The filter is then attached to the print form, so whoever
 * opens the result gets both.
 */
import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import {
  PrintStatementsSettingsKeysEnum,
  StatementDepthConditionsModel,
} from 'corvane/history/statements/statement-depth-conditions.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { StatementCompaniesService } from 'corvane/statement/statement-companies.service';
import { DocSettingsServicesUL } from 'corvane/user/models/doc-settings-services-ul';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { HistoryAccountNumbersFormViewModel } from './history-account-numbers-form.view-model';
import { HistoryPrintAccountNumbersFormMobileViewModel } from './history-print-account-numbers-form-mobile.view-model';

/** Prepares the form that orders a statement by account numbers. */
@Injectable({ providedIn: 'root' })
export class HistoryPrintAccountNumbersFormManagerService {
  constructor(
    private readonly _companies: StatementCompaniesService,
    private readonly _history: HistoryCorporateService,
    private readonly _user: UserCorporateService,
    private readonly _translate: TranslateService,
  ) {}

  /** With `account` the statement covers only that account. */
  prepare(account?: ProductBaseModel): Observable<HistoryPrintAccountNumbersFormMobileViewModel> {
    // The form appears after all four requests have completed. A failure of the settings request
    // is replaced by an empty object, while an error in any of the other three fails the whole
    // preparation.
    return forkJoin({
      accounts: this._companies.getAccounts(),
      depth: this._history.getStatementSetup(),
      organization: this._user.getOrganization(),
      settings: this._user.getDocSettings().pipe(catchError(() => of({}))),
    }).pipe(
      map(({ accounts, depth, organization, settings }) => {
        const conditions = StatementDepthConditionsModel.find(depth, PrintStatementsSettingsKeysEnum.AccNumbers);
        const filter = new HistoryAccountNumbersFormViewModel();
        filter.translate = (text) => this._translate.instant(text);
        filter.initialize([], conditions, accounts, Boolean(new DocSettingsServicesUL(settings).samoinkass));
        const state = filter.getMainFilterState();
        // Replaces the filter's own choice before the print form reads the state, so its Accounts
        // start with just this one.
        if (account) state.account = SelectProductFormControlItemViewModel.prepareBaseData([account]);
        const print = new HistoryPrintAccountNumbersFormMobileViewModel();
        print.initialize(conditions, organization.EmailRKO, this._translate, {
          filter: state,
          showDateRangeCocntrol: true,
          isVisired: false,
        });
        // Attached after initialize, so code that runs during initialize finds Filter undefined.
        print.Filter = filter;
        return print;
      }),
    );
  }
}
