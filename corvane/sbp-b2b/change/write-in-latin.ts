/** The payment system's spelling of names in Latin letters. */
const ruEnTSPDictionary: Readonly<Record<string, string>> = {
  ...{ а: 'a', б: 'b', в: 'v', г: 'g', д: 'd', е: 'e', ё: 'e', ж: 'zh', з: 'z', и: 'i', й: 'i', к: 'k', л: 'l', м: 'm', н: 'n', о: 'o' },
  ...{ п: 'p', р: 'r', с: 's', т: 't', у: 'u', ф: 'f', х: 'kh', ц: 'ts', ч: 'ch', ш: 'sh', щ: 'shch', ъ: 'ie', ы: 'y', ь: '', э: 'e' },
  ...{ ю: 'iu', я: 'ia' },
};

/** The name of a trade point in Latin letters; characters without a Latin letter are kept. */
export function writeInLatin(name: string): string {
  return [...name].map(toLatin).join('');
}

function toLatin(character: string): string {
  const small = character.toLowerCase();
  const latin = ruEnTSPDictionary[small];
  if (latin === undefined) return character;
  return small === character ? latin : latin.charAt(0).toUpperCase() + latin.slice(1);
}
