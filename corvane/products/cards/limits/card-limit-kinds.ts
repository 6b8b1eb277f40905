/*
 * Lists the limits that a page can show for a card and for its account, as fixed data without
 * logic. CardLimitViewModel.prepareData walks the list in order, drops the transfer kinds when the
 * card can't make them, and looks up the bank's records for the others by key and period.
 */
import { CardLimitFilter, CardLimitKey, CardLimitType } from '../enums/card-limits.enums';

/** A kind of limit. Kinds without a `daykey` only limit the month. */
export interface CardLimitKind {
  /**
   * Compared with a record's `filter`. It alone separates the card's transfers from the account's,
   * as both use the month key B2C.
   */
  key: CardLimitFilter;
  /**
   * Without it the kind gets no day amounts and so never counts as unlimited, even if its month
   * has no limit.
   */
  daykey?: CardLimitKey;
  monthKey: CardLimitKey;
  type: CardLimitType;
  name: string;
  description: string;
  /** Selects the icon. */
  operationType: 'cash' | 'cards' | 'card_b2c_transfer';
}

const { Account, Card } = CardLimitType;

/** In the order of the page. */
export const cardLimitKinds: CardLimitKind[] = [
  {
    key: CardLimitFilter.AllRetailUsagesCard,
    daykey: CardLimitKey.RetailDay,
    monthKey: CardLimitKey.RetailMonth,
    type: Card,
    name: 'Покупки',
    description: 'Оплата товаров и услуг',
    operationType: 'cards',
  },
  {
    key: CardLimitFilter.AllCashUsagesCard,
    daykey: CardLimitKey.CashDay,
    monthKey: CardLimitKey.CashMonth,
    type: Card,
    name: 'Снятие наличных',
    description: 'В банкоматах и кассах',
    operationType: 'cash',
  },
  {
    key: CardLimitFilter.AllB2CUsagesCard,
    monthKey: CardLimitKey.B2C,
    type: Card,
    name: 'Переводы физическим лицам',
    description: 'С бизнес-карты на карты людей',
    operationType: 'card_b2c_transfer',
  },
  {
    key: CardLimitFilter.AllCashUsagesTopContract,
    daykey: CardLimitKey.AccountDay,
    monthKey: CardLimitKey.AccountMonth,
    type: Account,
    name: 'Снятие наличных',
    description: 'Всеми картами счёта',
    operationType: 'cash',
  },
  {
    key: CardLimitFilter.AllB2CUsagesTopContract,
    monthKey: CardLimitKey.B2C,
    type: Account,
    name: 'Переводы физическим лицам',
    description: 'Со всех карт счёта',
    operationType: 'card_b2c_transfer',
  },
];
