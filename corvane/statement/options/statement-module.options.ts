import { flagOr, textOr } from 'corvane/core/options/option-kinds';

export interface StatementModuleOptionsArgs {
  isShowPrintLoadingModal?: boolean;
  printLoadingText?: string;
}

/** How the ordering of statements behaves. */
export class StatementModuleOptions {
  static readonly Instance = new StatementModuleOptions();

  /** Who hides the window of a running print sees a notice until the file is there. */
  IsShowPrintLoadingModal = false;
  PrintLoadingText = 'Выписка формируется';

  static setOptions(options?: StatementModuleOptionsArgs): void {
    if (!options) return;
    const { Instance } = StatementModuleOptions;
    Instance.IsShowPrintLoadingModal = flagOr(Instance.IsShowPrintLoadingModal, options.isShowPrintLoadingModal);
    Instance.PrintLoadingText = textOr(Instance.PrintLoadingText, options.printLoadingText);
  }
}
