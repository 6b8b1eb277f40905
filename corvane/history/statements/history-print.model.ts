import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { getFileExtension, PrintMods, PrintStatementsTypeEnum, PrintTypes, SignFormats } from './print-types';

/** What the user wants in the file of a statement. */
export class HistoryPrintModel {
  Type = PrintStatementsTypeEnum.AccNumbers;
  PrintType = PrintTypes.Pdf;
  PrintMode = PrintMods.OnlyStmnt;
  /** The bank signs the file. */
  Sign = false;
  SignFormat?: SignFormats;
  DateRange = new DateRangeModel();
  Products: ProductBaseModel[] = [];
  CardId?: string;
  Cards?: CardModel[];

  getFormat(): string {
    return getFileExtension(this.PrintType);
  }
}

/** Where the file lies, one address for each card account, or why there is none. */
export type PrintStatementResult = { url: string | string[]; error?: undefined } | { error: string; url?: undefined };
