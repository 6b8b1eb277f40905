import { DocumentId } from 'corvane/document/core/document-identity';
import { FlagDto } from 'corvane/products/core/models/product.dto';

/** The data of a claim for a new card, with a new account or for an existing one. */
export interface CardIssueDto {
  /** The card account. */
  accId?: DocumentId;
  /** The id of the claim to open the card account, if it isn't open yet. */
  openAccId?: DocumentId;
  viewCard?: string | number;
  paymentSystem?: string;
  cardCategory?: string;

  /** The holder: the id of an employee whom the bank knows, or the data of a new person. */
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
  /** The kinds of payments to individuals, separated by semicolons. */
  b2cTypes?: string;
  kpp?: string;

  // The new account of the card.
  businessCardAcc?: string;
  businessCardAccNumber?: string;
  businessCardCurr?: string;
  distributionType?: string;
}
