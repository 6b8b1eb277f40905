import type { Observable } from 'rxjs';

import type { Money } from 'corvane/core/models/money';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SigningRow } from 'corvane/document/kinds/signing-terms';

/** The reason for a refusal when the exchange rate has expired. */
export const oldTerms = 'Время действия курса истекло. Обновите, пожалуйста, документ';

/** The warning when the user can't see, or can't see in full, what they sign. */
export const unseen = 'Не удалось показать документ. Проверьте его, прежде чем подписывать';

/** A document as it is shown to the user who signs it. */
export interface SignedPaper {
  document: DocumentBaseModel;
  rows: SigningRow[];
  /** The terms couldn't be read, so the rows are only what the document itself contains. */
  lacksTerms?: boolean;
  /** The document's data for a comparison, without what changes on its way, such as the status. */
  content: string;
  /** This user may sign it, but not send it. */
  isOnlySigned?: boolean;
  /** What the user can do when the document's rate has expired. */
  renewal?: WayOut;
  /**
   * The bank's fee; fails when the bank can't tell it, and completes without a value when there is none to name. The signature doesn't wait
   * for it.
   */
  fee?: Observable<Money[]>;
}

/** A document that can't be signed: the bank would refuse it, or the same has been asked for already. */
export interface RefusedPaper {
  document: DocumentBaseModel;
  reason: string;
  /** A way to another page where the user can solve this. Missing while the form is still open, as the user returns there. */
  wayOut?: WayOut;
}

export interface WayOut {
  title: string;
  go(): void;
}

/** The result of the checks before the signature. */
export interface Examination {
  papers: SignedPaper[];
  refused: RefusedPaper[];
  /** Notices that don't prevent the signature. */
  warnings: string[];
}
