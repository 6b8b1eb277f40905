/** Where a new part goes. */
export type PartPlace = (text: string, part: string) => string;

export const atStart: PartPlace = (text, part) => part + text;
export const atEnd: PartPlace = (text, part) => text + part;

/**
 * The purpose of a payment carries parts that the form writes: VAT, the currency operation's code and others. A new part
 * takes the place of the former one; where the text doesn't hold that, `place` puts it. An empty part is in no text.
 */
export function replacePart(text: string, former: string, part: string, place: PartPlace): string {
  return former && text.includes(former) ? text.replace(former, () => part) : place(text, part);
}
