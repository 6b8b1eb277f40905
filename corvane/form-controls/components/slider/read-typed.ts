import { parseNumber } from 'corvane/core/utils/number.utils';
import { readWrittenAmount } from 'corvane/form-controls/components/amount/written-amount';

/** Reads a pasted "1,500,000.00" as a whole and not as 1,5. A number that is still being typed is read as far as possible. */
export function readTyped(text: string): number {
  return parseNumber(readWrittenAmount(text) ?? text);
}
