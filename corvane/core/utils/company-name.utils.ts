import { normalizeQuery } from './string.utils';

/** The longer ones first: "публичное акционерное общество" is a part of "непубличное акционерное общество". */
const shortForms = new Map([
  ['общество с ограниченной ответственностью', 'ООО'],
  ['непубличное акционерное общество', 'НАО'],
  ['публичное акционерное общество', 'ПАО'],
  ['открытое акционерное общество', 'ОАО'],
  ['закрытое акционерное общество', 'ЗАО'],
  ['акционерное общество', 'АО'],
  ['индивидуальный предприниматель', 'ИП'],
]);
const longForm = new RegExp([...shortForms.keys()].join('|'), 'gi');
const legalForm = new RegExp(`^(?:${[...shortForms].flat().join('|')})(?=[\\s"«„])`, 'i');

/** Writes each word with a capital first letter. The other letters stay as they are, so that "ООО" doesn't change. */
export function capitalizeAllFirstLetter(text: string | null | undefined): string {
  return (text ?? '').replace(/(^|[\s"«„(])(\p{Ll})/gu, (_, before: string, letter: string) => before + letter.toUpperCase());
}

/** The name without legal form and quotes: 'ООО "Ромашка"' is "Ромашка". */
export function cleanCompanyName(name: string | null | undefined): string {
  const full = (name ?? '').trim();
  const clean = full
    .replace(legalForm, '')
    .replace(/["«»„“”]/g, '')
    .trim();
  return clean || full;
}

/** The names to look for in the bank's data. A legal form alone, such as "ООО", is also looked for in full, as the bank writes it. */
export function getSearchedNames(text: string | null | undefined): string[] {
  const name = cleanCompanyName(text);
  const form = [...shortForms].find(([, short]) => short === name.toUpperCase());
  return form ? [name, form[0]] : [name];
}

/** "Общество с ограниченной ответственностью «Ромашка»" is "ООО «Ромашка»", as people write it. */
export function shortenLegalForm(name: string | null | undefined): string {
  return (name ?? '').replace(longForm, (form) => shortForms.get(form.toLowerCase()) ?? form);
}

/** Ignores quotes and how the legal form is written. Any other difference means another payee. */
export function isSameCompanyName(one: string | null | undefined, other: string | null | undefined): boolean {
  return normalizeQuery(shortenLegalForm(one)) === normalizeQuery(shortenLegalForm(other));
}

/** Finds a part of a company's name, whether its legal form is written short or in full, and with or without quotes. */
export function hasNamePart(name: string | null | undefined, part: string | null | undefined): boolean {
  const wanted = normalizeQuery(shortenLegalForm(part));
  if (normalizeQuery(name).includes(wanted)) return true;
  // Most names of a long list have no long form.
  const short = shortenLegalForm(name);
  return short !== name && normalizeQuery(short).includes(wanted);
}

/** An INN is often copied along with its caption: "ИНН 7704341271" or "ИНН/КПП: 7704341271/770401001". Any other text stays as it is. */
export function removeInnCaption(query: string): string {
  return /^\s*ИНН(?:\s*\/\s*КПП)?[\s:№]*(\d+)/i.exec(query)?.[1] ?? query;
}

/** False for an INN in the place of a name, with or without its caption. */
export function hasName(text: string): boolean {
  return /\p{L}/u.test(text.replace(/ИНН|КПП/gi, ''));
}

/** The letter that stands for a company in lists. */
export function getCompanyFirstLetter(name: string | null | undefined): string {
  return cleanCompanyName(name).charAt(0).toUpperCase();
}
