/*
 * Serves a company's cashback total and the texts shown beside it, both looked up by the company
 * of the request.
 */
import { CardEndPoints } from 'corvane/products/cards/card.end-points';
import type { CashbackDto, CashbackInfo } from 'corvane/products/cards/cashback.model';
import { feature } from '../frame/feature';
import { productBook } from './products';

/** The cashback earned so far, in kopecks, by company. */
const earned: Record<string, number> = { '1001': 435_025 };

const info: CashbackInfo = {
  cashbackTrue: 'Начислим на счёт карты в начале следующего месяца',
  cashbackFalse: 'Оплачивайте картой расходы компании и возвращайте до 3 %',
  information: ['3 % за топливо и обслуживание автомобилей', '1 % за остальные покупки', 'Снятие наличных и переводы не участвуют'],
};

export default feature('cashback', ({ app, bank, at }) => {
  // Kopecks become a string in roubles: 435025 / 100 gives '4350.25'. A company without an entry
  // gets '0.00'.
  app.get(at(CardEndPoints.Cashback), ({ company }): CashbackDto => ({ summCashback: ((earned[company.id] ?? 0) / 100).toFixed(2) }));
  // A company without cards gets an empty object, not a refusal.
  app.get(at(CardEndPoints.CashbackInfo), ({ company }) => (productBook(bank, company).cards.length ? info : {}));
});
