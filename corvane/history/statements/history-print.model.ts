import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { getFileExtension, PrintMods, PrintStatementsTypeEnum, PrintTypes, SignFormats } from './print-types';

/** The user's order for the file of a statement. */
export class HistoryPrintModel {
  Type = PrintStatementsTypeEnum.AccNumbers;
  PrintType = PrintTypes.Pdf;
  PrintMode = PrintMods.OnlyStmnt;
  /** The file should be signed by the bank. */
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

/** The address of the file (for card accounts one for each), or the reason why there is none. */
export type PrintStatementResult = { url: string | string[]; error?: undefined } | { error: string; url?: undefined };
