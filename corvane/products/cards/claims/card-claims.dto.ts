import { DocumentId } from 'corvane/document/core/document-identity';
import { PinChangeAction } from '../enums/pin-change-action.enum';

export interface CardDntDto {
  cardId?: DocumentId;
  /** Ten digits, without the country code. */
  trustedPhone?: string;
  holderFullName?: string;
}

export interface CardPinDto {
  cardId?: DocumentId;
  action?: PinChangeAction;
  /** Encrypted with the bank's public key. */
  pin?: string;
}

export interface CardB2cDto {
  cardId?: DocumentId;
  accNumber?: string;
  cardNumber?: string;
  cardHolder?: string;
  /** The kinds of payouts, joined by semicolons. */
  types?: string;
}

/** A period's maximum is either a new one or the present one, named as unchanged. */
export interface CardLimitChangeDto {
  cardId?: DocumentId;
  limitType?: number;
  noChangeDay?: number;
  maxAmountDay?: number;
  noChangeMonth?: number;
  maxAmountMonth?: number;
  /** What the bank has done. */
  isLimitChangedDay?: boolean | string;
  isLimitChangedMonth?: boolean | string;
}
