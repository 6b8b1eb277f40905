/** A field's text and the position of the caret in it. */
export interface TextEdit {
  text: string;
  caret: number;
}

/**
 * Joins the lines of a pasted text, removes forbidden characters and cuts what exceeds the length: the new text, not the old one after the
 * caret. A forbidden hyphen becomes a space, where spaces are allowed, as it stands between two words.
 */
export function cleanEdit({ text, caret }: TextEdit, forbidden?: string | RegExp | null, maxLength?: number | null): TextEdit {
  const pattern = forbidden && new RegExp(forbidden, 'g' + (forbidden instanceof RegExp ? forbidden.flags.replace(/[gy]/g, '') : ''));
  const gap = pattern ? ' '.replace(pattern, '') : ' ';
  const clean = (part: string) => {
    const line = part.replace(/\s*[\r\n]+\s*/g, ' ');
    return pattern ? line.replace(pattern, (sign) => (sign === '-' ? gap : '')) : line;
  };
  const tail = clean(text.slice(caret));
  const head = clean(text.slice(0, caret)).slice(0, maxLength ? Math.max(0, maxLength - tail.length) : undefined);
  return { text: (head + tail).slice(0, maxLength || undefined), caret: head.length };
}

/** The number of an account, a bank or a document: one word with digits. */
export const isCode = (text: string) => /^[a-z]*\d[a-z\d]*$/i.test(text);
