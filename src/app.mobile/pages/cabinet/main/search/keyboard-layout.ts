const english = "`qwertyuiop[]asdfghjkl;'zxcvbnm,.";
const russian = 'ёйцукенгшщзхъфывапролджэячсмитьбю';

/** The Russian letters on the keys of the Latin ones. */
export const ENG_TO_RUS_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  Array.from(english, (character, index) => [character, russian[index]]),
);

/** Words that the bank writes in Latin letters or with a digit. The C of "1C" is often typed as a Russian letter. */
const exceptions = 'swift iban vip visa mastercard usd eur rub qr qr-код sms push pin email e-mail online 1c 1с pdf'.split(' ');

export function isExceptionMatch(word: string): boolean {
  return exceptions.includes(word.trim().toLowerCase());
}

export function removeNonRussianLetters(text: string): string {
  return text.replace(/[^а-яё]/gi, '');
}

/** The text as typed on the Russian keyboard. A word with a Russian letter was typed on it already, so its commas are real commas. */
export function convertEngToRus(text: string): string {
  if (!/[a-z]/i.test(text) || /[а-яё]/i.test(text)) return text;
  return Array.from(text, (character) => {
    const lower = character.toLowerCase();
    if (!Object.hasOwn(ENG_TO_RUS_MAP, lower)) return character;
    const letter = ENG_TO_RUS_MAP[lower];
    return character === lower ? letter : letter.toUpperCase();
  }).join('');
}
