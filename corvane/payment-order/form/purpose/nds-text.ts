import { numberSeparator } from 'corvane/core/utils/number.utils';
import { getVatSum } from 'corvane/core/utils/vat.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { atEnd, PartPlace } from './written-parts';

/** Follows the sum of VAT in the purpose of a ruble payment. */
export const ndsCurrency = ' р.';

const ndsPlace = '{NDS}';
const rubles = String.raw`\s*р(?:уб(?:лей|ля|ль)?)?(?![а-яё])\.?`;
/** A sum that goes on, as "166 руб. 67 коп." and "166,67 руб. (20%)" do: its end would stay behind a new sum. */
export const longSum = String.raw`\d+(?: \d+)*(?:[.,-]\d\d?)?(?:${rubles})?\s*(?:\d\d?\s*к(?:\.|оп(?!и))|\(\s*\d+\s*%\s*\))`;
const amountPattern = String.raw`(?!${longSum})\d+(?: \d+)*(?:(?:[.,-]\d{1,2})?${rubles}|[.,-]\d{1,2}|(?!\s*[а-яё\d]))`;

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
  return text.replace(/(\d+\.\d\d) (?:[рp]|руб)\.$/, (_, sum: string) => `${numberSeparator(sum)}\u00a0₽`);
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

/** A sum has its currency, kopecks or no word behind it, unlike "12 месяцев" and "01.05.2026". */
const sum = String.raw`(\d+(?: \d{3})*(?:[.,-]\d\d)?)(?![.,/-]?\d)(?:${rubles}|(?:(?<=[.,-]\d\d)|(?!\s*[а-яё\d]))\.?)`;
/** "833,33 руб., НДС 20% - 166,67 руб., итого 1000 руб." adds the VAT to a price, so "в т.ч." would be wrong there. */
const onTop = String.raw`(?<=\d${rubles}\s*[,;]\s*)|(?<=[,;(]\s*)(?=.*итого)`;
/** "В том числе НДС 20% - 166-67 руб.", also without "в том числе" behind a comma: the percentage is group 2, the sum group 4. */
export const _individualNdsPatternWithPercent = new RegExp(
  String.raw`(в\s+том\s+числе|в\s*т\.?\s*ч\.?|(?<=[,;(]\s*)(?=НДС)(?!${onTop}))\s*НДС\s*(?:\(|(?![\d.,]+\s*%\s*\)))(\d{1,2}(?:[.,]\d+)?)\s*%\)?([\s:=–—-]*)(?!${longSum})${sum}`,
  'gi',
);

/** "В т.ч. НДС 166-67 руб." fits any rate. */
const withoutRate = new RegExp(String.raw`(?:в\s+том\s+числе|в\s*т\.?\s*ч\.?)\s*НДС[\s:=–—-]*(?!${longSum})${sum}(?!\s*%)`, 'i');

export function getIndividualDescriptionNds(text: string): string {
  return text.match(_individualNdsPatternWithPercent)?.[0] ?? '';
}

/** The text of this kind of VAT in a purpose. */
function findOwnWords(text: string, { NdsTemplate }: DictionaryNdsTypeModel): string {
  return (NdsTemplate && getNdsTemplateExpression(NdsTemplate).exec(text.trim())?.[0]) || '';
}

/** The kind of VAT that a purpose mentions. A rate in words that the form doesn't know is an individual one, whose text the user writes. */
export function getNdsTypeFromDescription(text: string, types: DictionaryNdsTypeModel[]): DictionaryNdsTypeModel | undefined {
  const find = (code: NdsTypesUniqueCodes) => types.find(({ UniqueCode }) => UniqueCode === code);
  const own = types.find((type) => findOwnWords(text, type));
  if (own) return own;
  if (withoutNds.test(text)) return find(NdsTypesUniqueCodes.WITHOUT_NDS);
  if (ratedNds.test(text)) return find(NdsTypesUniqueCodes.INDIVIDUAL_NDS);
  return notTaxed.test(text) ? find(NdsTypesUniqueCodes.WITHOUT_NDS) : undefined;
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
  const [, rate] = (!findNdsWords(text, types) && ratedNds.exec(text)) || [];
  const isSame = written === former || getNdsRateText(former).endsWith(` ${rate}%`);
  return isSame ? undefined : written;
}

/** The VAT text in a purpose, if it has the bank's words. */
export function getDescriptionNdsFromDescription(text: string, types: DictionaryNdsTypeModel[]): string {
  return types.map((type) => findOwnWords(text, type)).find(Boolean) ?? '';
}

/** A sum or a percentage after the phrase: then the payment has VAT, or the phrase belongs to another text. */
const sumAhead = String.raw`\d+(?:%|(?:[.-]\d{1,2})?\s*[рубРУБ.])`;
const withoutNds = new RegExp(String.raw`без\s+(?:налога\s+)?(?:\(\s*НДС\s*\)|НДС)(?=(?:(?!${sumAhead}).)*$)`, 'i');

/**
 * What a purpose says about VAT in words that the form knows: the bank's own, "в т.ч. НДС 20% - 100 руб.", also without the rate, and "без
 * НДС". The form replaces only these. A purpose that speaks about VAT in any other words stays as it is, and the form adds nothing to it.
 */
export function findNdsWords(text: string, types: DictionaryNdsTypeModel[]): string {
  const [words = ''] = withoutNds.exec(text) ?? text.match(_individualNdsPatternWithPercent) ?? withoutRate.exec(text) ?? [];
  return getDescriptionNdsFromDescription(text, types) || words;
}

/** "Возврат НДС за 2 кв." says nothing about the payment's own VAT. If a word is missing here, the form just adds no text. */
const paidNds = /(?:^|(?<![а-яё])(?:возврат|возмещение|оплата|уплата|пени|по)\s+)НДС(?=\s+за\s|[^а-яё\d]*$)/gi;

/** Whether a purpose speaks about the payment's VAT, in whatever words. "Стендсервис" doesn't. */
export function tellsNds(text: string): boolean {
  return /(?<![а-яё])НДС(?![а-яё])/i.test(text.replace(paidNds, ''));
}

const ratedNds = /(?<![а-яё])НДС[^а-яё\d]*(\d+)\s*%/i;
const notTaxed = /(?:без|не облагается)\s+НДС(?![^а-яё]*\d)|(?<![а-яё])НДС\s+(?:не\s+[а-яё]+|нет(?![а-яё]))/i;

/** The rate, or that there is no VAT, in words that the form doesn't know. */
export function findFreeNdsWords(text: string): string {
  return (ratedNds.exec(text) ?? notTaxed.exec(text))?.[0] ?? '';
}

const beforeSum = String.raw`НДС(?:\s*\(?\d+\s*%\)?)?[\s:=–—-]*`;
const keptSum = new RegExp(String.raw`(?:в\s*т\.?\s*ч\.?\s*)?${beforeSum}${longSum}|(?:${onTop})${beforeSum}${sum}(?!\s*%)`, 'i');
const anySum = new RegExp(String.raw`(?<![а-яё])${beforeSum}\d+(?: \d{3})*(?:[.,-]\d\d(?![.,/-]?\d|\s*%)|${rubles})`, 'i');

/** Words with a sum of VAT that look like those that the form knows, but can't be replaced. */
export function findKeptNdsSum(text: string): string {
  return keptSum.exec(text)?.[0] ?? '';
}

/** Whether a purpose has a sum of VAT, in whatever words. */
export function tellsNdsSum(text: string): boolean {
  return anySum.test(text) || keptSum.test(text);
}

/** "Не облагается", "без обложения", "не подлежит налогообложению"; "облагается НДС 20%" says the contrary. */
const notTaxable = String.raw`(?:без|не)\s*(?:подлеж[а-яё]*\s+|явля[а-яё]*\s+объект[а-яё]*\s+)?(?:налого)?обл[а-яё.]*`;
const deniedNds = new RegExp(
  String.raw`(?:без\s+налога|освобожд[а-яё]*\s+от(?:\s+уплаты)?|${notTaxable}|неплательщик)[^а-яё]*НДС|НДС[\s:=–—-]*(?:не|отсутств|0(?![.,-]?0*[1-9]))`,
  'i',
);

/** Whether a purpose says that there is no VAT, in whatever words. */
export function deniesNds(text: string): boolean {
  return withoutNds.test(text) || notTaxed.test(text) || deniedNds.test(text);
}

/** Whether a purpose names this rate of VAT, in whatever words. */
export function namesNdsRate(text: string, rate: number): boolean {
  const percent = String.raw`(?<!\d[.,]?)${rate}(?:[.,]0+)?\s*%`;
  return new RegExp(String.raw`НДС.*${percent}|${percent}\s*НДС`, 'i').test(text);
}

/** "1 166,67", "1166-67" or "1166 руб. 67 коп."; a percentage is matched as a whole, and has no group. */
const numbers = new RegExp(String.raw`[\d.,]+\s*%|(\d+(?:\s\d{3})*)(?:[.,-](\d\d?)|${rubles}\s*(\d\d?)\s*к)?`, 'gi');

/** Whether a purpose names this sum behind the word "НДС". */
export function namesNdsSum(text: string, vat: number): boolean {
  const [words = ''] = /НДС.*/i.exec(text) ?? [];
  return [...words.matchAll(numbers)].some(
    ([, whole, fraction, kopecks = '']) => whole && Number(`${whole.replace(/\s/g, '')}.${fraction ?? kopecks.padStart(2, '0')}`) === vat,
  );
}

/** Puts the VAT text in the place of the words that the form knows, or at the end of a purpose that says nothing about VAT. */
export const placeNds =
  (types: DictionaryNdsTypeModel[]): PartPlace =>
  (text, part) => {
    const own = part && findNdsWords(text, types);
    if (own) return text.replace(own, () => part.trim());
    return text && !tellsNds(text) ? atEnd(text, part) : text;
  };

/** Replaces a VAT text in other words by the bank's own. The rest of the purpose stays unchanged. */
export function changeFormatNdsDescription(text: string): string {
  return text
    .replace(_individualNdsPatternWithPercent, (_phrase, _words, percent: string, _space, sum: string) => {
      const amount = parseFloat(sum.replace(/ /g, '').replace(/[-,]/, '.'));
      return `В т.ч. НДС ${parseInt(percent, 10)}% - ${amount.toFixed(2)}${ndsCurrency}`;
    })
    .replace(withoutNds, 'Без НДС');
}
