import { CardTypeCode } from '../enums/card-type-code.enum';
import { PaymentSystem } from '../enums/payment-system.enum';
import { ViewCardDescription } from '../enums/view-card-description.enum';
import { ViewCard } from '../enums/view-card.enum';

/** A kind of cards under all the names that it has: on the page of kinds, on the wire, in addresses and in texts. */
export interface CardKind {
  /** The bank's code in its descriptions. */
  Code: number;
  ViewCard: ViewCard;
  Description: ViewCardDescription;
  title: string;
  /** How claims speak of it, alone and together with an account. */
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

/** By the address of a page; without one it is about a premium card. */
export function findCardKind(description?: string): CardKind {
  return cardKinds.find((kind) => kind.Description === description) ?? premium;
}

/** By the bank's code, which comes as a number or as text. */
export function findCardKindByCode(code: number | string): CardKind {
  return cardKinds.find(({ Code }) => Code === Number(code)) ?? plastic;
}

export function isPremium(code: number | string): boolean {
  return Number(code) === premiumCode;
}

/** The category that the bank gives a card. A premium one that comes with its account has its own for each payment system. */
export function getCardTypeCode(view: ViewCard, withAccount: boolean, system?: PaymentSystem): CardTypeCode | undefined {
  if (view !== ViewCard.BUSINESS) return CardTypeCode.BUSINESS;
  if (!withAccount) return CardTypeCode.PREFERRED;
  if (system === PaymentSystem.Mir) return CardTypeCode.SUPREME;
  return system === PaymentSystem.MasterCard ? CardTypeCode.PREFERRED : undefined;
}
