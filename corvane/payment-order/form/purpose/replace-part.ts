/** Decides where a new part is inserted. */
export type PartPlace = (text: string, part: string) => string;

export const atStart: PartPlace = (text, part) => part + text;
export const atEnd: PartPlace = (text, part) => text + part;

/**
 * Replaces a part that the form writes into the purpose, such as the VAT. If the text doesn't contain the former part, `place` inserts
 * the new one. An empty `part` only removes the former one.
 */
export function replacePart(text: string, former: string, part: string, place: PartPlace): string {
  return former && text.includes(former) ? text.replace(former, () => part) : place(text, part);
}
