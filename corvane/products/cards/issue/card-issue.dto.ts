import { DocumentId } from 'corvane/document/core/document-identity';
import { FlagDto } from 'corvane/products/core/models/product.dto';

/** What a claim for a new card says, with an account of its own or on one that is there. */
export interface CardIssueDto {
  /** The card account that pays. */
  accId?: DocumentId;
  /** The claim that is still opening that account. */
  openAccId?: DocumentId;
  viewCard?: string | number;
  paymentSystem?: string;
  cardCategory?: string;

  /** Who holds the card: one of the bank's own records, or somebody new with their documents. */
  employeeId?: string;
  ownerFullname?: string;
  ownerBirthdate?: string;
  ownerBirthplace?: string;
  ownerGender?: string;
  ownerCountryCode?: string;
  ownerIsResident?: FlagDto;
  ownerDocType?: string;
  ownerDocSer?: string;
  ownerDocNum?: string;
  ownerDocIssueDate?: string;
  ownerDocIssuedBy?: string;
  ownerDocDeptCode?: string;
  ownerAddrReg?: string;
  ownerAddrFact?: string;
  ownerMigrCardNum?: string;
  ownerMigrCardIssueDate?: string;
  ownerMigrCardEndDate?: string;
  ownerEmbosName?: string;
  companyEmbosName?: string;

  smsInform?: FlagDto;
  smsWhoInform?: string;
  smsPhone?: string;
  trustedSmsPhone?: string;

  /** The office that issues the card, and its address. */
  depCode?: string;
  depAddress?: string;
  csrmBranchCode?: string;
  /** What is to be paid to persons, joined by semicolons. */
  b2cTypes?: string;
  kpp?: string;

  // The account that is opened together with the card.
  businessCardAcc?: string;
  businessCardAccNumber?: string;
  businessCardCurr?: string;
  distributionType?: string;
}
