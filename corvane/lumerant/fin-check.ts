import { ErrorBodyDto } from 'corvane/core/http-requests/models/error.model';
import { assertArray } from 'corvane/core/utils/array.utils';

/** How risky an operation is. */
export enum LumerantRatingType {
  None = 0,
  Low = 1,
  Medium = 2,
  Critical = 3,
}

export enum LumerantActionType {
  CREATE = 0,
  DELETE = 1,
}

/** The names of the service's settings. */
export enum LumerantSettingsType {
  SAMPLE_REPORT_ID = 'SAMPLE_REPORT_ID',
}

/** The address of a finished report, on the service's own site. */
export interface LumerantReport {
  link: string;
}

export interface LumerantSettings {
  docSettings: { name: string; value: string }[];
}

interface FinCheckItemDto {
  id: string;
  /** Only in the rating. */
  color?: string;
  text?: string | number;
  /** Only in the recommendations. */
  scenarios?: { result?: { recommendations?: { text: string }[] } }[];
}

export type FinCheckDto = FinCheckItemDto[] | ErrorBodyDto;

/** The ids of the items in a check's answer. */
export interface IdResponseFinCheck {
  recom: string;
  rating: string;
}

export const finCheckItems: IdResponseFinCheck = { recom: 'recommendations', rating: 'rating' };

export interface FinCheckRating {
  /** The colour's name in the styles. */
  color: string;
  text: string;
}

export interface FinCheckResult {
  isError?: boolean;
  rating?: FinCheckRating;
  recommendations?: string[];
}

const ratingTypes = new Map([
  ['green', LumerantRatingType.Low],
  ['yellow', LumerantRatingType.Medium],
  ['red', LumerantRatingType.Critical],
]);

export function getRatingType(color: string): LumerantRatingType {
  return ratingTypes.get(color) ?? LumerantRatingType.None;
}

/** The latest scenario's recommendations come first. */
export function readRecommendations(items: FinCheckItemDto[], id: string): string[] {
  const scenarios = assertArray(items.find((item) => item.id === id)?.scenarios);
  return scenarios.reduceRight<string[]>(
    (texts, { result }) => [...texts, ...assertArray(result?.recommendations).map(({ text }) => text)],
    [],
  );
}

export function readRating(items: FinCheckItemDto[], id: string): FinCheckRating | undefined {
  const rating = items.find((item) => item.id === id);
  return rating && { color: rating.color ?? '', text: String(rating.text ?? '') };
}
