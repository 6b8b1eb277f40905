import { DocumentId } from 'corvane/document/core/document-identity';

/** What the claims about a card say to the bank, each a few of these. */
export interface CardChangeDto {
  /** The card. */
  accId?: DocumentId;
  corpAccId?: DocumentId;
  /** Of a block: "0" blocks, anything else lifts a block. Of the SMS service: what is done to it. */
  blockAction?: string;
  blockReason?: string;
  unblockReason?: string;
  closeDate?: string;
  /** "2" brings back the limits with which the card was issued. */
  limitAction?: string;
  removeLimit?: boolean | string;
  /** New maximums by the period's key. */
  limits?: Partial<Record<string, number>>;
  smsPhone?: string;
  smsWhoInform?: string;
  reason?: string;
  isNewPin?: boolean | string;
  isNewDate?: boolean | string;
  ownerEmbosName?: string;
  companyEmbosName?: string;
  trustedSmsPhone?: string;
}
