import { HistoryPrintFormViewModel } from 'corvane/statement/print/history-print-form.view-model';

/** For screens of any width: a checkbox for each account, as on a desktop, and the calendar in a window, as on a phone. */
export class HistoryPrintFormAdaptiveViewModel extends HistoryPrintFormViewModel {}
