import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The filter of the claims. */
export interface ClaimsFilter {
  type?: { type?: DocumentTypes };
  /** A part of the title or of the status. */
  title?: string;
  period?: DateRangeModel;
}

/** The data of a claim that the filter checks. */
export interface ClaimEntry {
  DocType?: DocumentTypes;
  title: string;
  statusCaption: string;
}

export function isClaimsFilterEmpty({ period, title, type }: ClaimsFilter): boolean {
  return !period && !title && !type?.type;
}

/** True if the claim matches the filter. The period isn't checked, as the request already contains it. */
export function passesClaimsFilter(claim: ClaimEntry, { title = '', type }: ClaimsFilter): boolean {
  const holds = (text: string) => hasNamePart(text, title);
  return (!type?.type || claim.DocType === type.type) && (holds(claim.title) || holds(claim.statusCaption));
}
