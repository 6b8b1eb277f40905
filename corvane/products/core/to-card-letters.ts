/** The transliteration for travel documents, which is also used for cards. It contains only letters. */
const latin: Record<string, string> = {
  а: 'a', б: 'b', в: 'v', г: 'g', д: 'd', е: 'e', ё: 'e', ж: 'zh', з: 'z', и: 'i', й: 'i', к: 'k', л: 'l', м: 'm', н: 'n', о: 'o', п: 'p',
  р: 'r', с: 's', т: 't', у: 'u', ф: 'f', х: 'kh', ц: 'ts', ч: 'ch', ш: 'sh', щ: 'shch', ъ: 'ie', ы: 'y', ь: '', э: 'e', ю: 'iu', я: 'ia',
}; // prettier-ignore

export function toCardLetters(text: string): string {
  return text.replace(/[а-яё]+/gi, (word) => {
    const written = Array.from(word, (letter) => {
      const small = latin[letter.toLowerCase()];
      return letter === letter.toLowerCase() ? small : small.charAt(0).toUpperCase() + small.slice(1);
    }).join('');
    return word.length > 1 && word === word.toUpperCase() ? written.toUpperCase() : written;
  });
}
