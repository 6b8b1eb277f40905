import { DocumentId } from 'corvane/document/core/document-identity';

/** The fields of all claims about a card. Each type of claim uses a few of them. */
export interface CardChangeDto {
  /** The id of the card. */
  accId?: DocumentId;
  corpAccId?: DocumentId;
  /** In a block claim: "0" blocks the card, other values unblock it. In an SMS claim: the action with the SMS service. */
  blockAction?: string;
  blockReason?: string;
  unblockReason?: string;
  closeDate?: string;
  /** "2" restores the limits with which the card was issued. */
  limitAction?: string;
  removeLimit?: boolean | string;
  /** The new maximum for each period key. */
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
