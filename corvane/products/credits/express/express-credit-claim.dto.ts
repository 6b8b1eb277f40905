import { DocumentId } from 'corvane/document/core/document-identity';

/** A claim for an express credit in the bank's new process (NKK), with all its steps. */
export interface ExpressCreditClaimDto {
  id: DocumentId;
  docType: string;
  Title?: string;
  docNumber?: string;
  docDate?: string;
  status?: string;
  statusCaption?: string;
  /** Tells the company what to do next or what to wait for. */
  statusDescription?: string;
  amount?: number | string;
  /** In months. */
  term?: number | string;
  currCode?: string;
  interestRate?: number | string;
  /** The fee for opening the loan account. */
  loanAccOpeningComm?: number | string;
  /** The ids of the questionnaire, of the bank's offer and of the document with the attached files. Each is set when its step begins. */
  formId?: DocumentId;
  offerId?: DocumentId;
  uploadDocId?: DocumentId;
  /** Tells the company which documents the manager needs. */
  managerComment?: string;
  /** By the actions' codes, whether the bank allows them with the claim. */
  availableActions?: Partial<Record<string, boolean | string>>;
}
