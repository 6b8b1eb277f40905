/*
 * Turns a card into titled rows for display. The order of the list is the order on the page, and
 * rows without a value are dropped at the end, so the entries need no checks of their own.
 */
import { CardModel } from 'corvane/products/core/models/card.model';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** The card's data on the bank's record; missing ones are left out. */
export function createDetailsTable(card: CardModel): OfferPurchaseDetailViewModel[] {
  const { bic, correspondentAccount, name } = card.BankingInformation;
  const rows: [string, string | undefined][] = [
    ['№ карты', card.FormattedNumber],
    ['Срок действия', card.FormattedExpire],
    ['Держатель', card.CardHolderName],
    ['Платежная система', CardListItemViewModel.getPaymentSystem(card.PaymentSystem)],
    ['Статус', describeStatus(card)],
    ['Название банка', name],
    ['БИК Банка', bic],
    ['Корр. счёт банка', correspondentAccount],
    ['Способ распределения средств на счете карты', card.getMoneyDistributionType()],
    ['SMS-сервис', card.getSmsInformStatus()],
    ['3D-Secure', card.State3Ds ? 'Подключено' : 'Не подключено'],
  ];
  // Drops undefined and empty text alike. The 3D-Secure row stays in either case, as both its
  // values are text.
  return rows.filter(([, value]) => value).map(([title, value]) => new OfferPurchaseDetailViewModel(title, value));
}

/**
 * The status text is tested first: 'действует' gives 'Активна' whatever IsBlocked says. An empty
 * status of a card that isn't blocked stays empty, so its row disappears.
 */
function describeStatus({ IsBlocked, StatusLocale }: CardModel): string {
  if (StatusLocale === 'действует') return 'Активна';
  return IsBlocked ? 'Заблокирована' : StatusLocale;
}
