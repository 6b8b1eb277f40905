/*
 * Flattens a card into values ready for display. The constructor does all the work, and without a
 * card the fields declared here stay undefined. Masking follows two ways: one keeps the outer
 * groups of the formatted number, the other keeps just the last four characters.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';

const hidden = '****';

/** All details of a card. Its numbers are masked. */
export class CardDetailsViewModel extends ProductDetailsViewModel<CardModel> {
  AccountId?: string;
  CardSign?: string;
  CardHolder?: string;
  CardTypeCaption?: string;
  Expire?: string;
  NextPaymentAmount?: number;
  Vid?: string;
  ImageSrc?: string | null;
  ImageIconSrc?: string | null;
  BlockTmp?: boolean;
  IsBlocked?: boolean;
  StatusLocale?: string;
  EndDate?: string;
  InterestRate?: number;
  NumberSplited?: string[];
  /** "business", "supreme" ... */
  Type?: string;
  /** The masked number of the card's account. */
  HidedNumber?: string[];
  HidedCardNumber?: string[];
  /** A CSS value. */
  cardTypeImageUrl?: string;

  constructor(card?: CardModel) {
    super(card);
    if (!card) return;
    this.AccountId = card.AccountId;
    this.CardSign = card.CardSign;
    this.CardHolder = card.CardHolder;
    this.CardTypeCaption = card.CardTypeCaption;
    this.Expire = card.Expire;
    this.NextPaymentAmount = card.NextPaymentAmount;
    this.Vid = card.Vid;
    this.ImageSrc = card.ImageSrc;
    this.ImageIconSrc = card.ImageIconSrc;
    this.BlockTmp = card.BlockTmp;
    this.IsBlocked = card.IsBlocked;
    this.StatusLocale = card.StatusLocale;
    this.EndDate = formatDateTostring(card.EndDate);
    this.InterestRate = card.InterestRate ?? 0;
    // "1234-5678-9012-3456" becomes "1234", "****", "****", "3456". The mask goes by position, so
    // it relies on dashes between the groups.
    this.NumberSplited = card.FormattedNumber.split('-').map((part, index) => (index === 1 || index === 2 ? hidden : part));
    // The first word of the caption, so "Supreme Plus" gives "supreme". Changing the wording of
    // captions changes the type.
    this.Type = card.CardTypeCaption.split(' ')[0].toLowerCase();
    this.HidedNumber = hide(card.Number);
    this.HidedCardNumber = hide(card.CardNumber);
    // Takes the first picture that is not empty; with none, the value is "url('')".
    this.cardTypeImageUrl = `url('${card.cardTypeImage || card.ImageSrc || ''}')`;
  }

  static prepareData(cards: CardModel[]): CardDetailsViewModel[] {
    return cards.map((card) => new CardDetailsViewModel(card));
  }
}

/**
 * Returns four groups whatever the length, so a longer account number looks the same as a card
 * number. "40817810000000001234" ends in "1234".
 */
function hide(number: string): string[] {
  return [hidden, hidden, hidden, number.slice(-4)];
}
