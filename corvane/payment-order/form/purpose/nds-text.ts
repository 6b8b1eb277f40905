import { numberSeparator } from 'corvane/core/utils/number.utils';
import { getVatSum } from 'corvane/core/utils/vat.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { atEnd, PartPlace } from './written-parts';

/** Follows the sum of VAT in the purpose of a ruble payment. */
export const ndsCurrency = ' р.';

const ndsPlace = '{NDS}';
const amountPattern = String.raw`\d[\d ]*(?:[.,-]\d{1,2})?(?:\s*р(?:уб)?\.?)?`;

/** The sum of VAT in an amount. Only whole percentages are supported. */
export function getNdsSum({ NdsRate, NdsInAmount }: DictionaryNdsTypeModel, amount: number): number {
  return getVatSum(amount, parseInt(NdsRate ?? '', 10) || 0, Boolean(NdsInAmount));
}

/** The VAT text for a payment's purpose: "В т.ч. НДС 20% - 166.67 р.". All payment forms use it. */
export function createDescriptionNds(type?: DictionaryNdsTypeModel | null, amount = 0, currency = ''): string {
  if (!type?.NdsTemplate) return '';
  return type.NdsTemplate.replace(ndsPlace, () => getNdsSum(type, amount).toFixed(2) + currency);
}

/** The same text as a form adds it to the purpose: with a blank before it. */
export function createNdsPart(type?: DictionaryNdsTypeModel, amount?: number | null): string {
  const nds = createDescriptionNds(type, amount ?? 0, ndsCurrency);
  return nds && ` ${nds}`;
}

/** The same text without the sum, for payments whose sum may differ each time: "В т.ч. НДС 20%". */
export function getNdsRateText(type?: DictionaryNdsTypeModel): string {
  return type?.NdsTemplate?.replace(/\s*[-–—]?\s*\{NDS\}.*$/, '') ?? '';
}

/** The same text for the page, with the sum formatted like other amounts: "В т.ч. НДС 20% - 1 166,67 ₽". */
export function toReadableNds(text: string): string {
  return text.replace(/(\d+\.\d\d) [рp]\.$/, (_, sum: string) => `${numberSeparator(sum)}\u00a0₽`);
}

/** Phrases that tell the kind of VAT; the first one that the purpose contains counts. */
const phrases: [string, NdsTypesUniqueCodes][] = [
  ['Без НДС', NdsTypesUniqueCodes.WITHOUT_NDS],
  ['В т.ч. НДС 10%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_10],
  ['В т.ч. НДС 18%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_18],
  ['В т.ч. НДС 20%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_20],
  ['В т.ч. НДС 0%', NdsTypesUniqueCodes.INDIVIDUAL_NDS],
  ['НДС исчисляется налоговым агентом', NdsTypesUniqueCodes.NDS_FROM_TAX_AGENT],
  ['В т.ч. НДС 5%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_5],
  ['В т.ч. НДС 7%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_7],
  ['В т.ч. НДС 22%', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_22],
];

export function getNdsTypeId(text: string, types: DictionaryNdsTypeModel[]): DictionaryNdsTypeModel['Id'] {
  const [, code] = phrases.find(([phrase]) => text.includes(phrase)) ?? [];
  return code && types.find(({ UniqueCode }) => UniqueCode === code)?.Id;
}

/** Matches the text of a kind of VAT with any sum. */
export function getNdsTemplateExpression(template: string): RegExp {
  const fixed = template.split(ndsPlace).map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`));
  return new RegExp(fixed.join(amountPattern));
}

const including = String.raw`(?<![а-яё])(?:в\s+том\s+числе|в\s*т\.?\s*ч\.?|включая)\s*`;
/** "Возврат НДС 20%" is what is paid for, and says nothing about the payment's own VAT: in doubt the user's words stay as they are. */
const ofOtherVat = String.raw`(?<![а-яё])(?:без|в|за|и|из|или|на|от|плюс|по|с|со|того|(?:возвр|возмещ|доплат|зач[её]т|компенс|налог|недоимк|оплат|пен[иья]|перечисл|ставк|сумм|уплат|уч[её]т|част[иь]|штраф)[а-яё]*)\s+`;
/** "Аренда за май НДС 20%": the purpose has other words before. */
const behindPurpose = String.raw`(?<=\S\s*)(?<![а-яё]|${ofOtherVat})`;
/** Not a part of a date: "НДС 20% 01.05.2026". */
const sum = String.raw`(?:-\s*)?\d+(?: \d{3})*(?:[.,-]\d{1,2})?(?![.,/-]?\d)`;
/** A sum has its currency, kopecks or nothing behind it, unlike "НДС 20% 12 месяцев". */
const sumEnd = String.raw`\s*р(?:уб(?:лей|ля|ль)?)?(?![а-яё])\.?|(?<=\d[.,-]\d{1,2})|(?=\s*(?:[,;.)]|$))`;

/** "В том числе НДС 20% - 166-67 руб.": the percentage is group 2, the sum group 4. */
export const _individualNdsPatternWithPercent = new RegExp(
  String.raw`(${including}|${behindPurpose})НДС[\s-]*\(?(\d{1,2}(?:[.,]\d+)?)\s*%(?:(?<=\([\d.,\s]*%)\))?([\s:=–—]*)(${sum})` +
    String.raw`(?:${sumEnd}|(?<=${including}НДС[^а-яё]*[:=–—-]\s*[\d ]+))`,
  'gi',
);
/** "В т.ч. НДС 166-67 руб." doesn't tell the rate. */
const withoutRate = new RegExp(String.raw`${including}НДС[\s:=–—]*${sum}(?!\s*%)(?:${sumEnd})`, 'i');

/** "Товар с НДС 10%, доставка с НДС 20%": no single text of the form tells the same. */
const hasSeveralRates = (text: string) => new Set(Array.from(text.matchAll(/НДС[\s-]*\(?(\d+)\s*%/gi), ([, percent]) => percent)).size > 1;

export function getIndividualDescriptionNds(text: string): string {
  return text.match(_individualNdsPatternWithPercent)?.[0] ?? '';
}

/** The text of this kind of VAT in a purpose. */
function findOwnWords(text: string, { NdsTemplate }: DictionaryNdsTypeModel): string {
  return (NdsTemplate && getNdsTemplateExpression(NdsTemplate).exec(text.trim())?.[0]) || '';
}

/** The kind of VAT that a purpose mentions, in the bank's words or in others. */
export function getNdsTypeFromDescription(text: string, types: DictionaryNdsTypeModel[]): DictionaryNdsTypeModel | undefined {
  const find = (code: NdsTypesUniqueCodes) => types.find(({ UniqueCode }) => UniqueCode === code);
  const own = types.find((type) => findOwnWords(text, type));
  if (own) return own;
  if (withoutNds.test(text)) return find(NdsTypesUniqueCodes.WITHOUT_NDS);
  if (getIndividualDescriptionNds(text)) return find(NdsTypesUniqueCodes.INDIVIDUAL_NDS);
  if (notTaxed.test(text)) return find(NdsTypesUniqueCodes.WITHOUT_NDS);
  const [percent] = /\d+/.exec(findRate(text)) ?? [];
  if (!percent) return undefined;
  return types.find((type) => getNdsRateText(type).endsWith(` ${percent}%`)) ?? find(NdsTypesUniqueCodes.INDIVIDUAL_NDS);
}

/** The kind of VAT that the user has written into the purpose, if it isn't the chosen one. The text of an individual rate is their own. */
export function findOtherNds(
  text: string,
  types: DictionaryNdsTypeModel[],
  chosen?: DictionaryNdsTypeModel['Id'] | null,
): DictionaryNdsTypeModel | undefined {
  const former = types.find(({ Id }) => String(Id) === String(chosen));
  if (!former || former.UniqueCode === NdsTypesUniqueCodes.INDIVIDUAL_NDS) return undefined;
  const written = getNdsTypeFromDescription(text, types);
  return written === former ? undefined : written;
}

/** The VAT text in a purpose, if it has the bank's words. */
export function getDescriptionNdsFromDescription(text: string, types: DictionaryNdsTypeModel[]): string {
  return types.map((type) => findOwnWords(text, type)).find(Boolean) ?? '';
}

/** A sum or a percentage after the phrase: then the payment has VAT, or the phrase belongs to another text. */
const sumAhead = String.raw`\d+(?:%|(?:[.-]\d{1,2})?\s*[рубРУБ.])`;
const withoutNds = new RegExp(String.raw`без\s+(?:налога\s+)?(?:\(\s*НДС\s*\)|НДС)(?=(?:(?!${sumAhead}).)*$)`, 'i');

/** Whatever follows, such as the article of the law that says so. */
const notTaxed = /НДС\s+не\s+(?:облаг|предусм)[а-яё]+|не\s+облага[а-яё]+\s+НДС/i;
/** A text without the sum of VAT. */
const rateAlone = new RegExp(
  String.raw`(?:(?:${including}|(?<![а-яё])с\s+(?:уч[её]том\s+)?|${behindPurpose})НДС[\s-]*(?:\(\d{1,2}\s*%\)|\d{1,2}\s*%)|${including}НДС(?!\s*\(\s*\d|[^,;]*%))(?![\s:=–—-]*\d)`,
  'i',
);
const findRate = (text: string) => (!hasSeveralRates(text) && rateAlone.exec(text)?.[0]) || '';

/** What a purpose says about VAT, in the bank's words or in others. */
export function findNdsWords(text: string, types: DictionaryNdsTypeModel[]): string {
  return (
    getDescriptionNdsFromDescription(text, types) ||
    withoutNds.exec(text)?.[0] ||
    getIndividualDescriptionNds(text) ||
    notTaxed.exec(text)?.[0] ||
    (withoutRate.exec(text)?.[0] ?? '')
  );
}

/** The same, or a text without its sum, which the form completes. */
export function findAnyNdsWords(text: string, types: DictionaryNdsTypeModel[]): string {
  return findNdsWords(text, types) || findRate(text);
}

/** Puts the VAT text in the place of what the purpose says about VAT already, or at its end. An empty purpose stays empty. */
export const placeNds =
  (types: DictionaryNdsTypeModel[]): PartPlace =>
  (text, part) => {
    const own = part && findAnyNdsWords(text, types);
    return own ? text.replace(own, () => part.trim()) : text && atEnd(text, part);
  };

/** Replaces a VAT text in other words by the bank's own. The rest of the purpose stays unchanged. */
export function changeFormatNdsDescription(text: string): string {
  const isMixed = hasSeveralRates(text);
  return text
    .replace(_individualNdsPatternWithPercent, (phrase: string, words: string, percent: string, _space, sum: string) => {
      if (isMixed && !words) return phrase;
      const amount = parseFloat(sum.replace(/^-\s*/, '').replace(/\s/g, '').replace(/[-,]/, '.'));
      return `В т.ч. НДС ${parseInt(percent, 10)}% - ${amount.toFixed(2)}${ndsCurrency}`;
    })
    .replace(withoutNds, 'Без НДС');
}
