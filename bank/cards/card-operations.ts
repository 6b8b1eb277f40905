/*
 * Makes up a believable history for a card, then filters, pages and sums it. The history is
 * generated once from a short list of samples and stored on the bank by card id, so that later
 * requests, statements and limits work from the same operations. The note of an operation decides
 * what it is: 'empty' stands for a purchase or fee, and the first word of other notes tells
 * withdrawals from transfers. Changing a note in the samples therefore also changes what getSpent
 * counts.
 */
import dayjs from 'dayjs';

import { CardLimitFilter } from 'corvane/products/cards/enums/card-limits.enums';
import type { CardOperationDto } from 'corvane/products/cards/operations/card-operation.dto';
import { Bank } from '../frame/bank';
import { Company } from '../frame/people';
import { productBook } from '../features/products';
import { Card } from './card-book';
import { shopLogo } from './card-pictures';

type Sample = Partial<CardOperationDto> & { amount: number };

/**
 * The extra fields are spread last, so they can override the defaults, as the refund does with its
 * direction.
 */
const shop = (merchant: string, mccCategory: string, mcc: string, amount: number, more: Partial<CardOperationDto> = {}): Sample => ({
  merchant,
  mccCategory,
  mcc,
  amount,
  note: 'empty',
  ...more,
});

/** Examples of operations. A card's history repeats them. */
const samples: Sample[] = [
  shop('КАНЦЕЛЯРИЯ 24', 'Канцелярские товары', '5943', 4_318.5, { logo: shopLogo }),
  shop('АЗС «СЕВЕР» № 18', 'Автозаправочные станции', '5541', 3_250),
  { note: 'Снятие наличных', merchant: 'Банкомат Велмора, Люсиновская 36', amount: 30_000, comiss: 0 },
  shop('CLOUD SERVICES LTD', 'Услуги хостинга', '4816', 8_127.4, { transAmount: 89.9, transCur: '840' }),
  {
    note: 'Перевод на карту',
    receiverCard: '2200********0006',
    purpose: 'Возмещение расходов по командировке',
    amount: 12_500,
    comiss: 150,
  },
  { note: 'Комиссия за перевод', amount: 150 },
  shop('ГОСТИНИЦА «ПРИЧАЛ»', 'Гостиницы', '7011', 14_900),
  { note: 'Пополнение наличными', merchant: 'Банкомат Велмора, Люсиновская 36', amount: 45_000, direction: 'C' },
  shop('РЕСТОРАН «ДВОР»', 'Рестораны', '5812', 6_480),
  shop('КАНЦЕЛЯРИЯ 24', 'Канцелярские товары', '5943', 890, { direction: 'C', logo: shopLogo }),
  { note: 'Курсовая разница', amount: 34.12 },
  { note: 'empty', purpose: 'Плата за обслуживание карты', amount: 290 },
];

/**
 * Days between neighbouring operations; a 0 puts two of them close together. One round of seven
 * takes 14 days, so 64 operations reach back a little over four months. Seven gaps against twelve
 * samples keep the same pairs from recurring within the history.
 */
const gaps = [0, 0, 1, 2, 2, 4, 5];
const count = 64;

/** The operations of a card, newest first. */
export function operationsOf(bank: Bank, company: Company, card: Card): CardOperationDto[] {
  const books = bank.keep('card-operations', () => new Map<string, CardOperationDto[]>()).value;
  const known = books.get(card.id) ?? recall(bank, company, card);
  // An empty history is stored too, so a card that had no operations at the first call doesn't get
  // invented ones later.
  books.set(card.id, known);
  return known;
}

function recall(bank: Bank, company: Company, card: Card): CardOperationDto[] {
  // A new card has no operations yet.
  if (!card.procStatus && String(card.cardMode) !== '2') return [];
  if (card.openDate && dayjs(card.openDate).isSame(dayjs(), 'day')) return [];
  const account = productBook(bank, company).accounts.find(({ id }) => id === card.accountId)?.number;
  let moment = dayjs().subtract(95, 'minute');
  return Array.from({ length: count }, (_, index) => {
    // The first operation keeps its time of 95 minutes ago. The second has a gap of 0 days and
    // lies 47 minutes earlier, the third another day and 47 minutes before that.
    if (index) moment = moment.subtract(gaps[index % gaps.length], 'day').subtract(47, 'minute');
    const { amount, ...more } = samples[index % samples.length];
    // References count down, so the newest operation ends in 64 and the oldest in 1. The sample's
    // own fields come last and replace the defaults, which is how incoming operations get the
    // direction 'C'.
    return {
      docRef: `${card.id}-${count - index}`,
      direction: 'D',
      dtime: moment.format('YYYY-MM-DDTHH:mm:ss'),
      status: index ? 'EXECUTED' : 'INPROCESS',
      statusLocale: index ? 'Исполнена' : 'В обработке',
      summaDoc: amount.toFixed(2),
      summaDocNt: amount.toFixed(2),
      summaDocCur: '643',
      comissCur: '643',
      accNum: account,
      cardNum: card.cardNumber,
      rrn: String(612_000_400_000 + Number(card.id) + index),
      ...more,
    };
  });
}

/** The filters of the app's request for the history. */
export interface HistoryQuery {
  page?: string;
  date_from?: string;
  date_to?: string;
  direction?: string;
  combined?: string;
}

const pageSize = 20;

export function selectPage(operations: CardOperationDto[], { combined = '', date_from, date_to, direction, page }: HistoryQuery) {
  const text = combined.trim().toLowerCase();
  const found = operations.filter((operation) => {
    // Dates in the form YYYY-MM-DD sort correctly as text, so plain comparison works, and both
    // ends of the range are included.
    const day = operation.dtime.slice(0, 10);
    const words = [operation.merchant, operation.note, operation.mccCategory, operation.purpose, operation.summaDoc];
    return (
      (!date_from || day >= date_from) &&
      (!date_to || day <= date_to) &&
      (!direction || operation.direction === direction) &&
      (!text ||
        words.some((word) =>
          String(word ?? '')
            .toLowerCase()
            .includes(text),
        ))
    );
  });
  // A missing, zero or unreadable page becomes 1, and so does a negative one. With 45 matches,
  // page 3 starts at index 40 and holds the last 5; a page beyond that is empty.
  const number = Math.max(1, Number(page) || 1);
  const start = (number - 1) * pageSize;
  return {
    data: found.slice(start, start + pageSize),
    pagination: { page: number, totalPages: Math.ceil(found.length / pageSize), total: found.length },
  };
}

const { AllB2CUsagesCard, AllB2CUsagesTopContract, AllCashUsagesCard, AllCashUsagesTopContract } = CardLimitFilter;

/** The amount spent since the beginning of the day or month, counted by the kind of limit. */
export function getSpent(operations: CardOperationDto[], filter: CardLimitFilter, unit: 'day' | 'month'): number {
  // A time such as 2024-05-01T00:00:00 is greater than its bare date as text, so operations from
  // midnight on are counted.
  const start = dayjs().startOf(unit).format('YYYY-MM-DD');
  // A commission isn't counted as a transfer, because its note begins with another word. Refunds
  // and deposits are left out by their direction and don't reduce the sum.
  const isCounted = ({ note = '' }: CardOperationDto) => {
    if ([AllCashUsagesCard, AllCashUsagesTopContract].includes(filter)) return note.startsWith('Снятие');
    if ([AllB2CUsagesCard, AllB2CUsagesTopContract].includes(filter)) return note.startsWith('Перевод');
    return note === 'empty';
  };
  return operations
    .filter((operation) => operation.direction === 'D' && operation.dtime >= start && isCounted(operation))
    .reduce((sum, { summaDoc }) => sum + Number(summaDoc), 0);
}
