import { InjectionToken, Type } from '@angular/core';
import { Observable, Subject } from 'rxjs';

import type { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import type { HistoryPrintFormViewModel } from './history-print-form.view-model';

/** The content of the print window. */
export interface PrintModalContent {
  openedFromModal: boolean;
  Model?: HistoryPrintFormViewModel;
  /** Nothing but the wait. */
  showLoading: boolean;
  /** The user hides the window. */
  readonly cancel: Subject<unknown>;
  /** The user asks for the statement; in the loading window the caller says so that it is there. */
  readonly submit: Subject<unknown>;
}

export interface HistoryPrintOptions {
  component: Type<PrintModalContent>;
}

/** The front end's own print form. */
export const HISTORY_PRINT_OPTIONS = new InjectionToken<HistoryPrintOptions>('HISTORY_PRINT_OPTIONS');

/** What one opening of the print window is for. */
export interface PrintModalRun {
  type?: PrintStatementsTypeEnum;
  /** Closes the window from outside. */
  closed?: Observable<unknown>;
}
