import { InjectionToken, Type } from '@angular/core';
import { Observable, Subject } from 'rxjs';

import type { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import type { HistoryPrintFormViewModel } from './history-print-form.view-model';

/** The content of the print window. */
export interface PrintModalContent {
  openedFromModal: boolean;
  Model?: HistoryPrintFormViewModel;
  /** Shows only the loader, without a form. */
  showLoading: boolean;
  /** Emits when the user hides the window. */
  readonly cancel: Subject<unknown>;
  /** Emits when the user orders the statement. In a window with only the loader the caller emits it when the file is ready. */
  readonly submit: Subject<unknown>;
}

export interface HistoryPrintOptions {
  component: Type<PrintModalContent>;
}

/** The component that shows the print form in this front end. */
export const HISTORY_PRINT_OPTIONS = new InjectionToken<HistoryPrintOptions>('HISTORY_PRINT_OPTIONS');

/** The settings for one opening of the print window. */
export interface PrintModalRun {
  type?: PrintStatementsTypeEnum;
  /** Closes the window when it emits. */
  closed?: Observable<unknown>;
}
