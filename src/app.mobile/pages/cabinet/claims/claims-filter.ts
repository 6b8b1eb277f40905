import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** What the user looks for among the claims. */
export interface ClaimsFilter {
  type?: { type?: DocumentTypes };
  /** A part of a title or of a status. */
  title?: string;
  period?: DateRangeModel;
}

/** A claim as the list shows it. */
export interface ClaimEntry {
  DocType?: DocumentTypes;
  title: string;
  statusCaption: string;
}

export function isClaimsFilterEmpty({ period, title, type }: ClaimsFilter): boolean {
  return !period && !title && !type?.type;
}

/** Whether the claim passes; the period has been asked for. */
export function passesClaimsFilter(claim: ClaimEntry, { title = '', type }: ClaimsFilter): boolean {
  const holds = (text: string) => text.toLowerCase().includes(title.toLowerCase());
  return (!type?.type || claim.DocType === type.type) && (holds(claim.title) || holds(claim.statusCaption));
}
