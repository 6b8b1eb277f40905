/*
 * Turns a field's settings into its inputmode, where the first setting that decides wins and null
 * leaves the choice of keyboard to the browser.
 */
import { DefaultMaskRules, setMaskArr } from 'corvane/form-controls/components/mask/mask';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

const letters = ['a', 'A', 'я', 'Я'];

/** The on-screen keyboard for a field: fields that accept only digits get one without letters. */
export function getKeyboardKind({ InputMode, InputType, KwMask, RegexpReplaceMask }: TextFormControlViewModel): string | null {
  if (InputMode) return InputMode;
  if (InputType === 'tel') return 'tel';
  if (InputType === 'number') return 'decimal';

  const rules = setMaskArr(KwMask?.mask, { ...DefaultMaskRules, ...KwMask?.rules }).flatMap(({ rule }) => rule ?? []);
  // Latin and Cyrillic in both cases, because a rule may take just one of these sets.
  const takesLetters = rules.some((rule) => letters.some((letter) => rule.test(letter)));
  if (rules.length) return takesLetters ? null : 'numeric';
  // This expression matches the characters to remove, so the field is numeric when none of the
  // four sample letters is left.
  return RegexpReplaceMask && !letters.join('').replace(new RegExp(RegexpReplaceMask, 'gi'), '') ? 'numeric' : null;
}
