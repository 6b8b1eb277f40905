import { DocumentId } from 'corvane/document/core/document-identity';

export interface FirmDto {
  firmName?: string;
  inn?: string;
  ogrn?: string;
  /** "DD.MM.YYYY", as all dates here. */
  registrationDate?: string;
  registrationAddress?: string;
}

/** The director of a company, or the sole proprietor. */
export interface BorrowerDto {
  fullName?: string;
  birthDate?: string;
  birthPlace?: string;
  docSer?: string;
  docNum?: string;
  docOrgan?: string;
  docOrganCode?: string;
  docIssueDate?: string;
  phone?: string;
  // Of a director
  position?: string;
  docPlace?: string;
  directorEmail?: string;
  participantFullName?: string;
  businessShare?: number | string;
  // Of a proprietor
  email?: string;
  previousFullname?: string;
  reasonChange?: string;
  previousPassport?: string;
}

/** A credit that the bank has approved in advance, with the company's claim for it. */
export interface ApprovedCreditDto {
  id: DocumentId;
  status?: string;
  statusCaption?: string;
  statusDescription?: string;
  /** Of the claim's document. */
  signStatus?: number | string;
  docModule?: string;
  docType?: string;
  Title?: string;
  docDate?: string;
  /** The bank's offer, once the claim has been accepted. */
  offer?: { id: DocumentId; fileName?: string };
  /** One of the two is there: a legal entity, or a sole proprietor. */
  companyInfo?: {
    subjectLegalRef?: FirmDto;
    subjectEnterpreneurRef?: FirmDto;
    email?: string;
    phone?: string;
    okved?: string[];
  };
  extraInfo?: { okved?: string };
  borrower?: BorrowerDto;
  orderInfo?: {
    interestRate?: number;
    loanCurrency?: string;
    maxTranchePeriod?: number;
    maxAmount?: number;
    maxMonths?: number;
    productCodeDbo?: string;
    loanAccOpeningComm?: number;
    // What the company has chosen so far
    requestedAmount?: number;
    loanTerm?: number;
    accNumber?: string;
    accBranchId?: string;
  };
}

export function getFirm({ companyInfo }: ApprovedCreditDto): FirmDto {
  return companyInfo?.subjectLegalRef ?? companyInfo?.subjectEnterpreneurRef ?? {};
}

export function isLegalEntity({ companyInfo }: ApprovedCreditDto): boolean {
  return Boolean(companyInfo?.subjectLegalRef);
}
