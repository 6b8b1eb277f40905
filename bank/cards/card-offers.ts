/*
 * Holds the fixed dictionaries from which cards are offered and described: products, payment
 * systems, categories, lock reasons, programmes and hints about limits. They are plain constants
 * without any logic beyond filling in repeated fields. The ids of the payment systems come from
 * their position, 1 to 5, so a row inserted in the middle renumbers those after it; new rows
 * belong at the end if ids must stay stable.
 */
import type { PaymentSystemDto } from 'corvane/dictionary/dictionary-payment-system.model';
import { CardTypeCode } from 'corvane/products/cards/enums/card-type-code.enum';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import type { CardDescriptionDto } from 'corvane/products/cards/models/card-description.model';
import type { CardLockReasonDto } from 'corvane/products/cards/models/card-lock-reasons.model';
import type { ProgCardDto } from 'corvane/products/cards/models/prog-card.model';
import { businessPicture, premiumPicture, virtualPicture } from './card-pictures';

/**
 * Sums in these texts aren't computed. The business card's 500,000 for cash and 3,000,000 for
 * purchases a month repeat the defaults in card-limits.ts, so a change there has to be made here
 * by hand. Some tariff names contain HTML tags and show them literally if they are output as plain
 * text.
 */
export const cardDescriptions: CardDescriptionDto[] = [
  {
    code: 2,
    caption: 'Бизнес-карта',
    shortDescription: 'Оплачивайте расходы компании и снимайте наличные',
    imageDataCircle: businessPicture,
    advantages: [
      { name: 'Оплата покупок и поездок без авансовых отчётов' },
      { name: 'Снятие и внесение наличных в банкоматах' },
      { name: 'Отдельные лимиты для каждого сотрудника', hint: 'Лимиты на день и на месяц меняются в приложении' },
    ],
    tariffs: [
      { name: 'Выпуск — <b>бесплатно</b>' },
      { name: 'Обслуживание — 290 ₽ в месяц', hint: 'Бесплатно при покупках от 30 000 ₽ в месяц' },
    ],
    limits: [{ name: 'Снятие наличных — до 500 000 ₽ в месяц' }, { name: 'Покупки — до 3 000 000 ₽ в месяц' }],
  },
  {
    code: 1,
    caption: 'Виртуальная карта',
    shortDescription: 'Платите в интернете без пластика',
    imageDataCircle: virtualPicture,
    advantages: [{ name: 'Готова сразу после подписания заявки' }, { name: 'Реквизиты видит только держатель' }],
    tariffs: [{ name: 'Выпуск и обслуживание — <b>бесплатно</b>' }],
    limits: [{ name: 'Покупки — до 300 000 ₽ в день' }],
  },
  {
    code: 3,
    caption: 'Премиальная карта',
    shortDescription: 'Для руководителей, которые много ездят',
    imageDataCircle: premiumPicture,
    advantages: [{ name: 'Бизнес-залы в аэропортах' }, { name: 'Персональный менеджер', hint: 'Круглосуточно, по телефону и в чате' }],
    tariffs: [{ name: 'Обслуживание — 1 500 ₽ в месяц' }],
    limits: [{ name: 'Снятие наличных — до 3 000 000 ₽ в месяц' }],
  },
];

/** The payment systems for each kind of card. */
export const paymentSystems: PaymentSystemDto[] = [
  ['МИР', ViewCard.PLASTIC],
  ['MasterCard', ViewCard.PLASTIC],
  ['МИР', ViewCard.BUSINESS],
  ['MasterCard', ViewCard.BUSINESS],
  ['МИР', ViewCard.VIRTUAL],
].map(([code, cardMode], id) => ({
  id: id + 1,
  code: String(code),
  name: String(code),
  caption: String(code),
  cardMode: String(cardMode),
  newCity: code === 'МИР',
}));

/**
 * The codes are enum values turned into strings, so a comparison with the enum itself needs a
 * conversion.
 */
export const cardCategories = [
  { id: 7101, code: String(CardTypeCode.BUSINESS), caption: 'Business' },
  { id: 7102, code: String(CardTypeCode.PREFERRED), caption: 'Preferred' },
  { id: 7103, code: String(CardTypeCode.SUPREME), caption: 'Supreme Business' },
];

export const lockReasons: CardLockReasonDto[] = [
  { code: '1', caption: 'Временная блокировка' },
  { code: '2', caption: 'Карта утеряна' },
  { code: '3', caption: 'Карта украдена' },
];

/**
 * The monthly fees of 290 and 1,500 also appear as text in cardDescriptions and have to be kept
 * equal. Currency and validity are the same for both programmes and are added by the map below.
 */
export const cardPrograms: ProgCardDto[] = [
  { id: 39879, caption: 'Для расходов компании', cardType: 'business', cardTypeCaption: 'МИР', openAmount: 0, monthAmount: 290 },
  { id: 79758, caption: 'Для поездок', cardType: 'premium', cardTypeCaption: 'Mastercard', openAmount: 1000, monthAmount: 1500 },
].map((card) => ({ ...card, currIsoCode: 'RUB', currCode: '643', validMonth: 36 }));

export const limitInfo = [
  { code: 'cash', description: 'Сколько наличных можно снять по карте' },
  { code: 'retail', description: 'На сколько можно купить по карте' },
];
