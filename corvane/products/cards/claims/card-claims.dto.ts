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
  /** The kinds of payouts, separated by semicolons. */
  types?: string;
}

/** For each period the claim contains either a new maximum (`max…`) or the unchanged present one (`noChange…`). */
export interface CardLimitChangeDto {
  cardId?: DocumentId;
  limitType?: number;
  noChangeDay?: number;
  maxAmountDay?: number;
  noChangeMonth?: number;
  maxAmountMonth?: number;
  /** Whether the bank has changed the limit. */
  isLimitChangedDay?: boolean | string;
  isLimitChangedMonth?: boolean | string;
}
