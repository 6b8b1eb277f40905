import { MailTypeCodes } from './mail-type-codes.enum';

/** The letter tells currency control of a contract with an aggregator abroad: that has a form of its own. */
export function isNonresAggreg({ Caption = '', MailType }: { Caption?: string; MailType?: string }): boolean {
  return Caption.indexOf('агрег') > 0 && MailType === MailTypeCodes.CurrencyControl;
}
