/** The file formats of a statement, as the server names them. */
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

/** The contents of the file. */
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
  /** For an account with business cards. */
  AccCards = 'acc_cards',
  /** For one account with business cards, or for one of its cards. */
  Cards = 'cards',
}

const extensions: Partial<Record<PrintTypes, string>> = {
  [PrintTypes.OneC]: 'txt',
  [PrintTypes.OneCV1]: 'txt',
  [PrintTypes.OneCV2]: 'txt',
  [PrintTypes.Swift]: 'txt',
  [PrintTypes.HTML3]: 'html',
};

/** The extension in the name of such a file. */
export function getFileExtension(type: PrintTypes): string {
  return extensions[type] ?? type;
}
