import { CardTypeCode } from '../enums/card-type-code.enum';
import { PaymentSystem } from '../enums/payment-system.enum';
import { ViewCardDescription } from '../enums/view-card-description.enum';
import { ViewCard } from '../enums/view-card.enum';

/** A kind of cards with all its names: in the bank's descriptions, in claims, in addresses and in texts. */
export interface CardKind {
  /** The bank's code in its descriptions. */
  Code: number;
  ViewCard: ViewCard;
  Description: ViewCardDescription;
  title: string;
  /** The titles of the claims: for the card alone, and for the card with a new account. */
  claimTitle: string;
  claimWithAccountTitle: string;
}

const premiumCode = 3;

export const cardKinds: CardKind[] = [
  {
    Code: 2,
    ViewCard: ViewCard.PLASTIC,
    Description: ViewCardDescription.PLASTIC,
    title: 'Заявка на выпуск Бизнес-карты',
    claimTitle: 'Заявка на выпуск бизнес-карты',
    claimWithAccountTitle: 'Заявка на открытие счета и выпуск бизнес-карты',
  },
  {
    Code: premiumCode,
    ViewCard: ViewCard.BUSINESS,
    Description: ViewCardDescription.BUSINESS,
    title: 'Заявка на выпуск Премиальной карты',
    claimTitle: 'Заявка на выпуск премиальной карты',
    claimWithAccountTitle: 'Заявка на открытие счета и выпуск премиальной карты',
  },
  {
    Code: 1,
    ViewCard: ViewCard.VIRTUAL,
    Description: ViewCardDescription.VIRTUAL,
    title: 'Заявка на выпуск Виртуальной карты',
    claimTitle: 'Заявка на выпуск виртуальной карты',
    claimWithAccountTitle: 'Заявка на открытие счета и выпуск виртуальной карты',
  },
];

const [plastic, premium] = cardKinds;

/** Finds the kind by the name in a page's address. Without a name it is the premium card. */
export function findCardKind(description?: string): CardKind {
  return cardKinds.find((kind) => kind.Description === description) ?? premium;
}

/** Finds the kind by the bank's code, which is a number or a text. */
export function findCardKindByCode(code: number | string): CardKind {
  return cardKinds.find(({ Code }) => Code === Number(code)) ?? plastic;
}

export function isPremium(code: number | string): boolean {
  return Number(code) === premiumCode;
}

/** The bank's category of a card. For a premium card with a new account it depends on the payment system. */
export function getCardTypeCode(view: ViewCard, withAccount: boolean, system?: PaymentSystem): CardTypeCode | undefined {
  if (view !== ViewCard.BUSINESS) return CardTypeCode.BUSINESS;
  if (!withAccount) return CardTypeCode.PREFERRED;
  if (system === PaymentSystem.Mir) return CardTypeCode.SUPREME;
  return system === PaymentSystem.MasterCard ? CardTypeCode.PREFERRED : undefined;
}
