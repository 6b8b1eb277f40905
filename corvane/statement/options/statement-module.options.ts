import { flagOr, textOr } from 'corvane/core/options/option-kinds';

export interface StatementModuleOptionsArgs {
  isShowPrintLoadingModal?: boolean;
  printLoadingText?: string;
}

/** Options for ordering statements. */
export class StatementModuleOptions {
  static readonly Instance = new StatementModuleOptions();

  /** When the user hides the print window, a notice is shown until the file is ready. */
  IsShowPrintLoadingModal = false;
  PrintLoadingText = 'Выписка формируется';

  static setOptions(options?: StatementModuleOptionsArgs): void {
    if (!options) return;
    const { Instance } = StatementModuleOptions;
    Instance.IsShowPrintLoadingModal = flagOr(Instance.IsShowPrintLoadingModal, options.isShowPrintLoadingModal);
    Instance.PrintLoadingText = textOr(Instance.PrintLoadingText, options.printLoadingText);
  }
}
