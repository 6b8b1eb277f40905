/*
 * Translates the codes of a rating report into enum values, captions and CSS classes. The tables
 * are constants and the parsers keep no state, so they can be called in any order. An unknown code
 * gives undefined, except for a kind of relation, which gets a general caption. The parsers for
 * relations first pass the value through `parseNumberToString`, so that 1, '1' and '01' find the
 * same entry.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';

/** The three colours of the traffic light, named like their pictures. */
export enum ContragentRatingCodes {
  Good = 'good',
  Attention = 'attention',
  Insecure = 'insecure',
}

export interface RatingCodeInfo {
  code: ContragentRatingCodes;
  caption: string;
  /** The CSS class of the text. */
  css: string;
  /** The name of the icon. */
  type: string;
}

const { Good, Attention, Insecure } = ContragentRatingCodes;

/**
 * `ContragentRatingModel` searches this list by `code`. A level without an entry here would leave
 * its caption, class and icon unset.
 */
export const ratingCodeInfo: RatingCodeInfo[] = [
  { code: Good, caption: 'Надежный контрагент', css: 'rating_good', type: 'good' },
  { code: Attention, caption: 'Требующий внимания', css: 'rating_attention', type: 'attention' },
  { code: Insecure, caption: 'Ненадежный контрагент', css: 'rating_insecure', type: 'insecure' },
];

/**
 * The keys have to match exactly, as nothing is parsed before the lookup: '1' is `Good`, but '01'
 * gives undefined.
 */
const codes: Partial<Record<string, ContragentRatingCodes>> = { '1': Good, '2': Attention, '3': Insecure };

export function parseContragentRating(type: string): ContragentRatingCodes | undefined {
  return codes[type];
}

export enum ContragentRatingRecommendationTypes {
  Good = 1,
  Normal,
  Bad,
}

export enum ContragentRatingRelationsTypes {
  Normal = 1,
  NotRegistered,
  Foreign,
  /** A private person. */
  Fl,
}

/** A number as text; undefined when the value is empty. */
export function parseNumberToString(value: unknown, decimals?: number): string | undefined {
  // Emptiness is tested before parsing, because a text without a number, such as 'нет', comes out
  // as '0'. The number 0 isn't empty and gives '0', too.
  if (value === undefined || value === null || value === '') return undefined;
  const number = parseNumber(value);
  return decimals === undefined ? String(number) : number.toFixed(decimals);
}

export function parseRatingRecommendationTypes(value: unknown): ContragentRatingRecommendationTypes | undefined {
  const types = ContragentRatingRecommendationTypes;
  // The position in the list is the received code: 4 means `Normal`, just as 2 does. Position 0, a
  // number above 4 and NaN give undefined.
  return [undefined, types.Good, types.Normal, types.Bad, types.Normal][parseInt(String(value), 10)];
}

export function parseRatingRelationTypes(value: unknown): ContragentRatingRelationsTypes | undefined {
  const types = ContragentRatingRelationsTypes;
  const known: Partial<Record<string, ContragentRatingRelationsTypes>> = {
    '1': types.Normal,
    '2': types.NotRegistered,
    '3': types.Foreign,
    '4': types.Fl,
  };
  return known[parseNumberToString(value) ?? ''];
}

/**
 * Looked up as single keys, not as sums: 3 isn't split into 1 and 2 but gets the general caption.
 */
const relations: Partial<Record<string, string>> = {
  '1': 'Учредители',
  '2': 'Учрежденные',
  '4': 'Компании с общим учредителем',
  '8': 'Компании руководителя',
  '16': 'Учредители учредителей',
  '32': 'Внучатые организации',
};

export function parseRatingRelationSubTypes(value: unknown): string {
  return relations[parseNumberToString(value) ?? ''] ?? 'Другое';
}
