/*
 * Chooses one of three texts by the number of attempts left, with the words that
 * AdditionalAuthOptions has at the time of the call.
 */
import { getCountForms } from 'corvane/core/utils/string.utils';
import { AdditionalAuthOptions } from './additional-auth.options';

/** The text about a wrong code, as HTML. */
export function buildErrorText(count: number): string {
  const { AuthErrorWord, CodeErrorMessage } = AdditionalAuthOptions.Instance;
  const left = Math.abs(count);
  // True for 0 and for NaN, so an unknown count gives the same short text as no attempts.
  if (!left) return `Неверный ${CodeErrorMessage}.`;
  if (left === 1) {
    return `Внимание! Осталась 1 попытка. Если вы<br>введете ${AuthErrorWord} неправильно — ваша<br>учетная запись будет заблокирована.`;
  }
  const verb = getCountForms(left, ['Осталась', 'Осталось', 'Осталось']); // untranslated
  return `Неверный ${AuthErrorWord}. ${verb} ${left} ${getCountForms(left, ['попытка', 'попытки', 'попыток'])}`;
}
