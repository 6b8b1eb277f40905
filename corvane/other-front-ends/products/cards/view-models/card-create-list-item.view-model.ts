import dayjs from 'dayjs';

import { Money } from 'corvane/core/models/money';
import { ProgCardModel } from 'corvane/products/cards/models/prog-card.model';

/** The validity of the card in the sample picture. */
const sampleMonths = 24;
const sampleHolder = 'IVAN PETROV';
const referenceId = 39_879;

/** The expiry date of a card that is issued today: "05/28". */
export function getExpiryIn(months: number): string {
  return dayjs().add(months, 'month').format('MM/YY');
}

/** A card that the bank offers, with the data of its sample picture. */
export class CardCreateListItemViewModel {
  Id = '';
  Title = '';
  CardTypeCaption = '';
  Info = '';
  ImageSrc?: string | null;
  Image?: string | null;
  OpenAmount?: Money;
  OpenAmountExt?: Money;
  /** The price as a percentage of the highest one in the list. */
  PercentOpenAmount = 0;
  NumberSplited: string[] = [];
  /** A number calculated from the id, not a real cashback. No screen shows it. */
  Cashback?: number;
  Percent?: number;
  EndDate = '';
  CardSign = '';
  CssClass = '';
  Type = '';

  constructor(card?: ProgCardModel) {
    if (!card) return;
    this.Id = card.Id;
    this.Title = this.CardTypeCaption = card.CardTypeCaption;
    this.Info = card.Caption;
    this.ImageSrc = card.ImageSrc;
    this.Image = card.Image || card.ImageSrc;
    this.OpenAmount = new Money(card.OpenAmount ?? 0, card.CurrIsoCode);
    this.OpenAmountExt = new Money(card.OpenAmountExt ?? 0, card.CurrIsoCode);
    this.NumberSplited = Array<string>(4).fill('0000');
    this.Cashback = this.Percent = Math.round(parseInt(card.Id) / referenceId);
    this.EndDate = getExpiryIn(sampleMonths);
    this.CardSign = sampleHolder;
    this.CssClass = this.Type = card.CardType;
  }

  static prepareData(cards: ProgCardModel[]): CardCreateListItemViewModel[] {
    const dearest = Math.max(...cards.map(({ OpenAmount = 0 }) => OpenAmount));
    return cards.map((card) => {
      const offer = new CardCreateListItemViewModel(card);
      if (dearest) offer.PercentOpenAmount = ((card.OpenAmount ?? 0) * 100) / dearest;
      return offer;
    });
  }

  get backgroundImage(): string | null | undefined {
    return this.Image || this.ImageSrc;
  }
}
