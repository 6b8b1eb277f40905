import { TextEdit } from 'corvane/form-controls/components/mask/text-edit';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';

const separators = /[.,]/g;
/** Digits in any country's groups, with the currency's sign or name. */
const writtenAmount = /^(?:[₽$€£¥]|[a-z]{3}\s)?\s*([\d\s.,'’]+)(?:[₽$€£¥]|[a-z]{3}|р(?:уб(?:л\S*)?)?\.?)?\s*$/i;

/** Brings an amount back into its groups after each change and keeps the caret at the digit where the user left it. */
export function editAmount(edit: TextEdit, previous: string, inputType: string | undefined, model: AmountFormControlViewModel): TextEdit {
  const change = inputType?.startsWith('delete')
    ? deleteBehindSpace(edit, previous, inputType, model)
    : isTyped(edit, previous, inputType)
      ? keepOneSeparator(edit)
      : readPasted(edit, model);
  // Half of what isn't an amount would look like one.
  if (!change) return { text: previous, caret: previous.length };
  const { text, caret } = change;

  const limited = limit(text, model);
  const digits = limited.replace(/^0+(?=\d)/, '').replace(/^(?=,)/, '0');
  const before = limit(text.slice(0, caret), model).length + digits.length - limited.length;
  const shown = model.valueSeparate(digits);
  return { text: shown, caret: getCaret(shown, before) };
}

/** A field of whole numbers keeps the separator while someone types: without it the fraction's digits would join the number. */
function limit(text: string, model: AmountFormControlViewModel): string {
  const hasNoFraction = !model.FractionSize && /[.,]/.test(text);
  return model.valueToString(text) + (hasNoFraction ? model.DecimalSeparator : '');
}

/** A backspace that took only the blank between two groups was meant for the digit beside it. */
function deleteBehindSpace({ text, caret }: TextEdit, previous: string, inputType: string, model: AmountFormControlViewModel): TextEdit {
  if (previous.length - text.length !== 1 || model.valueClear(text) !== model.valueClear(previous)) return { text, caret };
  const digit = inputType === 'deleteContentForward' ? caret : caret - 1;
  return { text: text.slice(0, digit) + text.slice(digit + 1), caret: digit };
}

/** Some phones' keyboards put in a whole amount at once, as if it were typed. */
function isTyped({ text }: TextEdit, previous: string, inputType?: string): boolean {
  const added = text.length - previous.length;
  return (inputType === 'insertText' && added <= 1) || (inputType === 'insertCompositionText' && added === 1);
}

/** Nothing when the text is no amount, or one that the field can't hold. */
function readPasted({ text, caret }: TextEdit, model: AmountFormControlViewModel): TextEdit | undefined {
  if (!text.trim()) return { text: '', caret: 0 };
  const digits = writtenAmount.exec(text)?.[1];
  if (!digits) return undefined;
  const amount = readForeignAmount({ text: digits, caret: Math.min(caret, digits.length) });
  const [whole] = amount.text.split(/[.,]/);
  return whole.replace(/\D/g, '').length > (model.MaxLengthNumbers ?? model.MaxLengthInteger) ? undefined : amount;
}

/** A second separator changes nothing: it would cut off the present fraction. In front of the first it steps over it. */
function keepOneSeparator({ text, caret }: TextEdit): TextEdit {
  const isSecond = /[.,]/.test(text[caret - 1] ?? '') && (text.match(separators)?.length ?? 0) > 1;
  if (!isSecond) return { text, caret };
  const stepsOver = /[.,]/.test(text[caret] ?? '');
  return { text: text.slice(0, caret - 1) + text.slice(caret), caret: stepsOver ? caret : caret - 1 };
}

/** A pasted "1,234,567.89" or "1.234.567": only a sign that stands once, at the end, separates the fraction. */
function readForeignAmount({ text, caret }: TextEdit): TextEdit {
  const signs: string[] = text.match(separators) ?? [];
  if (signs.length < 2) return { text, caret };
  const last = signs[signs.length - 1];
  const fraction = signs.indexOf(last) === signs.length - 1 ? text.lastIndexOf(last) : text.length;
  const whole = text.slice(0, fraction).replace(separators, '') + text.slice(fraction);
  return { text: whole, caret: whole.length };
}

/** The place behind that many digits and separators. */
function getCaret(text: string, count: number): number {
  let place = 0;
  while (count > 0 && place < text.length) {
    if (text[place] !== ' ') count--;
    place++;
  }
  return place;
}
