import { DocumentId } from 'corvane/document/core/document-identity';

/** A claim on the bank's new way to an express credit, with all that has come of it so far. */
export interface ExpressCreditClaimDto {
  id: DocumentId;
  docType: string;
  Title?: string;
  docNumber?: string;
  docDate?: string;
  status?: string;
  statusCaption?: string;
  /** What the company should do now, or wait for. */
  statusDescription?: string;
  amount?: number | string;
  /** In months. */
  term?: number | string;
  currCode?: string;
  interestRate?: number | string;
  /** What the bank takes for opening the loan account. */
  loanAccOpeningComm?: number | string;
  /** The step that waits for the company. */
  step?: ExpressCreditStep;
  /** The worksheet, the bank's offer and the document to which files are attached; each comes in its turn. */
  formId?: DocumentId;
  offerId?: DocumentId;
  uploadDocId?: DocumentId;
  /** What the client manager wants to see. */
  managerComment?: string;
  /** The bank lets the user sign the claim. */
  availableActions?: string[];
}

export type ExpressCreditStep = 'claim' | 'worksheet' | 'documents' | 'offer';
