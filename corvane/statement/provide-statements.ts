/*
 * Lists the providers that the statement pages share, so that a route can take them over in one
 * call.
 */
import { Provider } from '@angular/core';

import { HistoryRegularStatementFormManagerService } from './regular/history-regular-statement-form-manager.service';
import { HISTORY_REGULAR_STATEMENT_OPTIONS } from './regular/history-regular-statement.options';
import {
  HistoryRegularStatementsActionMobileService,
  HistoryRegularStatementsActionService,
} from './regular/regular-statements-action.service';
import { AccountStatementsActionService } from './requested/account-statements-action.service';
import { HistoryPrintAccountStatementsActionService } from './requested/history-print-account-statements-action.service';

/** For routes with pages that show ordered statements or regular ones. */
export function provideStatements(): Provider[] {
  // `useExisting` gives both tokens the same instance, where `useClass` would create a second one.
  // The options token holds the class itself and not an instance, so code that injects it still
  // has to get the service from the injector.
  return [
    HistoryPrintAccountStatementsActionService,
    { provide: AccountStatementsActionService, useExisting: HistoryPrintAccountStatementsActionService },
    HistoryRegularStatementFormManagerService,
    { provide: HISTORY_REGULAR_STATEMENT_OPTIONS, useValue: HistoryRegularStatementFormManagerService },
    HistoryRegularStatementsActionService,
    HistoryRegularStatementsActionMobileService,
  ];
}
