/** GOST 7.79-2000, system B, except that "ц" is always "cz". Longer Latin texts come before the shorter ones with which they begin. */
const letters = [
  ['щ', 'shh'],
  ['ш', 'sh'],
  ['ч', 'ch'],
  ['ц', 'cz'],
  ['ю', 'yu'],
  ['я', 'ya'],
  ['ё', 'yo'],
  ['ж', 'zh'],
  ['ъ', '``'],
  ['ы', "y'"],
  ['э', 'e`'],
  ['а', 'a'],
  ['б', 'b'],
  ['в', 'v'],
  ['г', 'g'],
  ['д', 'd'],
  ['е', 'e'],
  ['з', 'z'],
  ['и', 'i'],
  ['й', 'j'],
  ['к', 'k'],
  ['л', 'l'],
  ['м', 'm'],
  ['н', 'n'],
  ['о', 'o'],
  ['п', 'p'],
  ['р', 'r'],
  ['с', 's'],
  ['т', 't'],
  ['у', 'u'],
  ['ф', 'f'],
  ['х', 'x'],
  ['ь', '`'],
] as const;

/** Writes Russian letters in Latin ones, or with `engToRus` the other way round. */
export function transliterate(text: string, engToRus = false): string {
  if (!text) return text;

  return letters.reduce((result, [russian, latin]) => {
    const [from, to] = engToRus ? [latin, russian] : [russian, latin];
    return result.replaceAll(from, to).replaceAll(from.toUpperCase(), to.toUpperCase());
  }, text);
}
