import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode } from './account-number-history-print-mode';

/** The names of the formats that the user sees. */
export const printTypeNames = {
  [PrintTypes.Pdf]: 'pdf',
  [PrintTypes.Xlsx]: 'xlsx',
  [PrintTypes.OneC]: '1C (txt)',
  [PrintTypes.Docx]: 'docx',
  [PrintTypes.Csv]: 'csv',
  [PrintTypes.Txt]: 'txt',
  [PrintTypes.Rtf]: 'rtf',
  [PrintTypes.Swift]: 'Swift',
  [PrintTypes.OneCV1]: '1C (v1.01)',
  [PrintTypes.OneCV2]: '1C (v1.02)',
};

/** The contents that a file of the format can hold; `undefined` when it can hold all. */
export function getPossibleModes(type: PrintTypes): AccountNumberHistoryPrintMode[] | undefined {
  const { OnlyLines, OnlyStmnt, WithLines } = AccountNumberHistoryPrintMode;
  switch (type) {
    case PrintTypes.OneC:
      return [WithLines];
    case PrintTypes.Xlsx:
    case PrintTypes.Swift:
    case PrintTypes.Csv:
      return [OnlyStmnt];
    case PrintTypes.Rtf:
      return [OnlyStmnt, OnlyLines];
    default:
      return undefined;
  }
}

/** Whether a file of the format can show the turnovers of each day. */
export function canShowTurnovers(type: PrintTypes, mode: AccountNumberHistoryPrintMode): boolean {
  const { Csv, OneC, Swift, Txt } = PrintTypes;
  return ![OneC, Swift, Txt, Csv].includes(type) && mode !== AccountNumberHistoryPrintMode.OnlyLines;
}
