import { MailTypeCodes } from './mail-type-codes.enum';

/** The letter informs currency control of a contract with a foreign aggregator. Such letters have their own form. */
export function isNonresAggreg({ Caption = '', MailType }: { Caption?: string; MailType?: string }): boolean {
  return Caption.indexOf('агрег') > 0 && MailType === MailTypeCodes.CurrencyControl;
}
