import { TextEdit } from 'corvane/form-controls/components/mask/text-edit';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { readWrittenAmount } from './written-amount';

/**
 * Writes an amount with grouped digits after each change, and keeps the caret at its digit. Returns undefined for a pasted text that isn't
 * an amount or is too long for the field: cut off, it would be another amount.
 */
export function editAmount(
  edit: TextEdit,
  previous: string,
  input: Partial<Pick<InputEvent, 'data' | 'inputType'>>,
  model: AmountFormControlViewModel,
): TextEdit | undefined {
  const { inputType = '' } = input;
  const isDeleted = inputType.startsWith('delete');
  const isPasted = !isDeleted && !isTyped(edit, previous, input);
  const change = isDeleted ? deletePart(edit, previous, inputType, model) : isPasted ? readPasted(edit, previous, model) : typeSign(edit);
  if (!change) return undefined;
  const { text, caret } = change;
  if (!isDeleted && isTooLong(text, model)) return isPasted ? undefined : { text: previous, caret: caret - 1 };

  const limited = limit(text, model);
  const digits = limited.replace(/^0+(?=\d)/, '').replace(/^(?=,)/, '0');
  const before = limit(text.slice(0, caret), model).length + digits.length - limited.length;
  const shown = model.valueSeparate(digits);
  return { text: shown, caret: getCaret(shown, before) };
}

/**
 * For an amount such as "1,234.56" that is typed sign by sign. The field has taken the comma for the decimal separator and dropped the 4;
 * only the point shows that the comma separates thousands.
 */
export function readTypedGroups(typed: string, { FractionSize }: AmountFormControlViewModel): string | undefined {
  return FractionSize < 3 && /^\d{1,3}[.,]\d{3}[.,]/.test(typed) ? readWrittenAmount(typed, FractionSize) : undefined;
}

/** A field of whole numbers keeps a typed separator for the moment: without it the digits after it would join the number. */
function limit(text: string, model: AmountFormControlViewModel): string {
  const hasNoFraction = !model.FractionSize && /[.,]/.test(text);
  return model.valueToString(text) + (hasNoFraction ? model.DecimalSeparator : '');
}

function isTooLong(text: string, { MaxLengthNumbers, MaxLengthInteger }: AmountFormControlViewModel): boolean {
  return text.split(/[.,]/)[0].replace(/\D/g, '').length > (MaxLengthNumbers ?? MaxLengthInteger);
}

function deletePart(edit: TextEdit, previous: string, inputType: string, model: AmountFormControlViewModel): TextEdit {
  const isForward = inputType === 'deleteContentForward';
  const { text, caret } = edit;
  // Without the comma 12,50 would become 1250. So the comma stays while digits follow it, and only the caret moves.
  const losesComma = /[.,]/.test(previous) && !/[.,]/.test(text) && caret < text.length;
  if (losesComma) return { text: `${text.slice(0, caret)},${text.slice(caret)}`, caret: isForward ? caret + 1 : caret };

  // The key has deleted only the space between two groups, so the digit beside it is deleted instead.
  const tookBlank = previous.length - text.length === 1 && model.valueClear(text) === model.valueClear(previous);
  const digit = isForward ? caret : caret - 1;
  return tookBlank ? { text: text.slice(0, digit) + text.slice(digit + 1), caret: digit } : edit;
}

/** Some phones' keyboards insert a whole amount at once and report it as typed. */
function isTyped({ text }: TextEdit, previous: string, { data, inputType }: Partial<InputEvent>): boolean {
  if (inputType === 'insertText') return (data ?? '').length <= 1;
  return inputType === 'insertCompositionText' && text.length - previous.length === 1;
}

function readPasted({ text, caret }: TextEdit, previous: string, model: AmountFormControlViewModel): TextEdit | undefined {
  if (!text.trim()) return { text: '', caret: 0 };
  const tail = text.slice(caret);
  const amount = readWrittenAmount(text, model.FractionSize) ?? (hasNewDigits(text, caret, previous) ? model.valueClear(text) : undefined);
  return amount === undefined ? undefined : { text: amount, caret: Math.max(0, amount.length - model.valueClear(tail).length) };
}

/** Digits were pasted into an existing amount. Its groups are wrong then, so `readWrittenAmount` can't read it. */
function hasNewDigits(text: string, caret: number, previous: string): boolean {
  const tail = text.slice(caret);
  const kept = previous.slice(0, previous.length - tail.length);
  let start = 0;
  while (start < Math.min(caret, kept.length) && text[start] === kept[start]) start++;
  return start + tail.length > 0 && /^\d+$/.test(text.slice(start, caret));
}

/**
 * A second separator is dropped, as it would cut off the fraction. Typed just before the first one, it moves the caret behind it. "-" and
 * "=" count as separators, as people also write 100-50, which must not become 10050.
 */
function typeSign({ text, caret }: TextEdit): TextEdit {
  const [head, sign, tail] = [text.slice(0, caret - 1), text.slice(caret - 1, caret), text.slice(caret)];
  if (!/[.,=-]/.test(sign)) return { text, caret };
  const isSecond = /[.,]/.test(head + tail);
  if (isSecond) return { text: head + tail, caret: /^[.,]/.test(tail) ? caret : caret - 1 };
  return /[.,]/.test(sign) || /\d$/.test(head) ? { text: `${head},${tail}`, caret } : { text: head + tail, caret: caret - 1 };
}

/** The position after `count` digits and separators. */
function getCaret(text: string, count: number): number {
  let place = 0;
  while (count > 0 && place < text.length) {
    if (text[place] !== ' ') count--;
    place++;
  }
  return place;
}
