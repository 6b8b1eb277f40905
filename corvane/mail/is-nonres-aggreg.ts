import { isAggregatorText } from 'corvane/currency-control/aggregator/letter-text';
import { MailTypeCodes } from './mail-type-codes.enum';

interface Letter {
  Caption?: string;
  Description?: string;
  MailType?: string;
}

/**
 * The letter informs currency control of a contract with a foreign aggregator. Such letters have their own form, which would lose any other
 * text. A list may leave the texts out.
 */
export function isNonresAggreg({ Caption = '', Description, MailType }: Letter): boolean {
  return Caption.indexOf('агрег') > 0 && MailType === MailTypeCodes.CurrencyControl && (!Description || isAggregatorText(Description));
}
