/*
 * Converts one card of a top-up claim between the server's texts and a model with a numeric
 * amount.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface CardReplenishmentDto {
  cardId?: string;
  amount?: string;
  cardVerifyDigits?: string;
  name?: string;
}

/** One card of a claim to top up the account of the company's cards. */
export class DocumentCardsReplenishmentItemModel {
  Id?: string;
  /**
   * A new item without a DTO has amount 0 and no id, so `toDto` returns an empty object for it.
   */
  Amount = 0;
  CardNumber?: string;
  CardOwner?: string;

  constructor(dto?: CardReplenishmentDto) {
    if (dto) this.fromDto(dto);
  }

  fromDto({ amount, cardId, cardVerifyDigits, name }: CardReplenishmentDto): void {
    this.Id = cardId;
    this.Amount = parseNumber(amount);
    this.CardNumber = cardVerifyDigits;
    this.CardOwner = name;
  }

  toDto(): CardReplenishmentDto {
    // Digits and owner are for display and are not sent. An amount of 0 is left out, and 1500.5
    // becomes '1500.5'.
    return { ...(this.Id && { cardId: this.Id }), ...(this.Amount && { amount: String(this.Amount) }) };
  }
}
