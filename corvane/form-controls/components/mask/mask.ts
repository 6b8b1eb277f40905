import { KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';

type MaskRules = Record<string, RegExp | string>;

/** One character of the pattern. With a rule it takes a typed character, without one it is shown as it is. */
export interface MaskPosition {
  char: string;
  rule?: RegExp;
  value?: string;
}

export const DefaultMaskRules: MaskRules = {
  z: /[a-zа-я]/,
  Z: /[A-ZА-Яа-я]/,
  a: /[a-zA-Zа-яА-Я]/,
  '*': /[\da-zA-Z]/,
  '@': /[\da-zA-Zа-яА-Я]/,
  '9': /\d/,
  '?': /9/,
};

export function setMaskArr(mask?: string | null, rules: MaskRules = DefaultMaskRules): MaskPosition[] {
  return Array.from(mask ?? '', (char) => (Object.hasOwn(rules, char) ? { char, rule: new RegExp(rules[char]) } : { char }));
}

export const countPlaces = (positions: MaskPosition[]) => positions.filter(({ rule }) => rule).length;

/** Only the characters that the mask accepts, as a pasted text often contains spaces and other signs. */
export function keepAccepted(text: string, positions: MaskPosition[], placeholder = ''): string {
  const rules = positions.flatMap(({ rule }) => rule ?? []);
  const isKept = (character: string) => character === placeholder || /\d/.test(character) || rules.some((rule) => rule.test(character));
  return Array.from(text).filter(isKept).join('');
}

/**
 * Puts a text into the pattern. Characters that no position accepts are dropped, and the pattern's own characters may be missing. `last` is
 * the last position to show: the one after the last typed character, so that a following character of the pattern appears at once.
 */
export function updateMaskValue(value: string | null | undefined, options: KwMaskOptions, positions: MaskPosition[], printMask?: string) {
  const text = printMask && value ? value.replace(printMask, '') : (value ?? '');
  const filled: MaskPosition[] = positions.map(({ char, rule }) => ({ char, rule }));
  const { length } = filled;
  let last = -1;

  for (let place = 0, index = 0; place < length && index < length;) {
    const position = filled[place];
    const character = text[index];
    if (!position.rule) {
      if (character === position.char) index++;
      place++;
      continue;
    }
    if (character && position.rule.test(character)) {
      position.value = character;
      place++;
      last = Math.min(place, length - 1);
    } else if (character && character === options.charPlaceHolder) {
      place++; // an empty position keeps its place
    }
    index++;
  }
  // Without a typed character only the beginning of the pattern is shown: "+7 (".
  return { positions: filled, last: last < 0 ? filled.findIndex(({ rule }) => rule) - 1 : last };
}

/** The text to show: up to `last`, or the whole pattern when empty positions have a placeholder. */
export function maskValue(last: number, positions: MaskPosition[], placeholder = ''): string {
  const shown = placeholder ? positions : positions.slice(0, last + 1);
  return shown.map(({ char, rule, value }) => (rule ? (value ?? placeholder) : char)).join('');
}
