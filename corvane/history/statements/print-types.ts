/** The file format of a statement, as the server names it. */
export enum PrintTypes {
  Pdf = 'pdf',
  Docx = 'docx',
  Xlsx = 'xlsx',
  Rtf = 'rtf',
  Csv = 'csv',
  Txt = 'txt',
  OneC = '1c',
  OneCV1 = '1c_v1',
  OneCV2 = '1c_v2',
  Swift = 'swift',
  HTML3 = 'html3',
}

/** What the file holds. */
export enum PrintMods {
  OnlyStmnt = 'only_stmnt',
  OnlyLines = 'only_lines',
  WithLines = 'with_lines',
}

export enum SignFormats {
  Binary = 'binary',
  Base64 = 'base64',
}

export enum PrintStatementsTypeEnum {
  AccNumbers = 'acc_numbers',
  /** Of an account with business cards. */
  AccCards = 'acc_cards',
  /** Of one such account, perhaps of one of its cards. */
  Cards = 'cards',
}

const extensions: Partial<Record<PrintTypes, string>> = {
  [PrintTypes.OneC]: 'txt',
  [PrintTypes.OneCV1]: 'txt',
  [PrintTypes.OneCV2]: 'txt',
  [PrintTypes.Swift]: 'txt',
  [PrintTypes.HTML3]: 'html',
};

/** What the name of such a file ends in. */
export function getFileExtension(type: PrintTypes): string {
  return extensions[type] ?? type;
}
