import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SigningRow } from 'corvane/document/kinds/signing-terms';

/** Its rate has run out. */
export const oldTerms = 'Время действия курса истекло. Обновите, пожалуйста, документ';

/** A document as the user is asked to sign it. */
export interface SignedPaper {
  document: DocumentBaseModel;
  rows: SigningRow[];
  /** All that it says, for a comparison: what happens to it on its way is no part of it. */
  content: string;
  /** This user may sign it, but not send it. */
  isOnlySigned?: boolean;
  /** What the user can do once its rate has run out. */
  renewal?: WayOut;
}

/** A document that the bank would refuse, or that nobody needs. */
export interface RefusedPaper {
  document: DocumentBaseModel;
  reason: string;
  /** What the user can do about it elsewhere; a form that is still open is where they return to. */
  wayOut?: WayOut;
}

export interface WayOut {
  title: string;
  go(): void;
}

/** What the door has found out about the documents that are to be signed. */
export interface Examination {
  papers: SignedPaper[];
  refused: RefusedPaper[];
  /** What is no reason against the signature, but has to be known. */
  warnings: string[];
}
