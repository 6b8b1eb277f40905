/** The characters of the codes 0x80 to 0xBF; 0xC0 to 0xFF are the letters from "А" to "я". Code 0x98 has no character. */
const upperHalf = 'ЂЃ‚ѓ„…†‡€‰Љ‹ЊЌЋЏђ‘’“”•–—\u0098™љ›њќћџ\u00a0ЎўЈ¤Ґ¦§Ё©Є«¬\u00ad®Ї°±Ііґµ¶·ё№є»јЅѕї';

/** The bytes of a text in windows-1251; "?" stands for what the code page doesn't have. */
export function encodeWin1251(text: string): Uint8Array {
  return Uint8Array.from(text, (character) => {
    const code = character.codePointAt(0) ?? 0;
    if (code < 0x80) return code;
    if (character >= 'А' && character <= 'я') return code - 0x0410 + 0xc0;
    const place = upperHalf.indexOf(character);
    return place < 0 ? 0x3f : 0x80 + place;
  });
}
