/*
 * Extends the list item with the tariff by copying the programme's remaining properties onto
 * itself, and keeps the source in `Model`.
 */
import { ProgCardModel } from 'corvane/products/cards/models/prog-card.model';
import { CardCreateListItemViewModel, getExpiryIn } from './card-create-list-item.view-model';

/** A card that the bank offers, with all its fees. */
export class CardCreateViewModel extends CardCreateListItemViewModel {
  Model?: ProgCardModel;
  AdditCards?: boolean;
  Caption?: string;
  CardTypeCode?: string;
  Code?: string;
  CommissionCurrCode?: string;
  CommissionCurrIsoCode?: string;
  CurrCode?: string;
  CurrIsoCode?: string;
  MonthAmount?: number;
  MonthAmountExt?: number;
  ReopenAmount?: number;
  ReopenAmountExt?: number;
  ReopenCards?: boolean;
  ReserveAmount?: number;
  ReserveAmountExt?: number;
  UrgentAmount?: number;
  UrgentAmountExt?: number;
  /** In months. */
  ValidMonth?: number;
  WithoutChangongProduct?: boolean;
  VirtualCard?: boolean;

  constructor(card?: ProgCardModel) {
    super(card);
    if (!card) return;
    // The base class has already set these fields, in another form.
    const { CardType, Id, Image, ImageSrc, OpenAmount, OpenAmountExt, ...tariff } = card;
    // The properties taken out above must not be copied: `OpenAmount`, for instance, is already a
    // `Money` and would become a plain number again. A property added to the programme arrives
    // here without further code.
    Object.assign(this, tariff, { Model: card });
  }

  /**
   * Does not compare prices across the list as the base method does, so `PercentOpenAmount` is not
   * calculated here.
   */
  static override prepareData(cards: ProgCardModel[]): CardCreateViewModel[] {
    return cards.map((card) => new CardCreateViewModel(card));
  }

  /**
   * Counts from today and leaves `EndDate` unchanged.
   */
  editExpire(months: number): string {
    return getExpiryIn(months);
  }
}
