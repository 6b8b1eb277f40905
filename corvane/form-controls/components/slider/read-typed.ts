import { parseNumber } from 'corvane/core/utils/number.utils';
import { readWrittenAmount } from 'corvane/form-controls/components/amount/written-amount';

/** What was copied as "1,500,000.00" is no 1,5; a number that is still being typed is read as far as it goes. */
export function readTyped(text: string): number {
  return parseNumber(readWrittenAmount(text) ?? text);
}
