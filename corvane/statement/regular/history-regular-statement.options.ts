import { InjectionToken, Type } from '@angular/core';

import type { HistoryRegularStatementFormManagerService } from './history-regular-statement-form-manager.service';

/** The form manager that opens the form of a regular statement in this front end. */
export const HISTORY_REGULAR_STATEMENT_OPTIONS = new InjectionToken<Type<HistoryRegularStatementFormManagerService>>(
  'HISTORY_REGULAR_STATEMENT_OPTIONS',
);
