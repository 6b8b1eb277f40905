/*
 * Shows notices to chosen companies and collects answers to surveys. The routes share one book
 * kept in the bank: the list and image routes read the notices of the request's company, and the
 * answer route adds to the answers. A company without an entry in the book gets an empty list, and
 * its image and answer requests end in a 404.
 */
import type { PollAnswerDto, TargetNoticeDto } from 'corvane/user/target-notifications/target-notice';
import { targetNotificationsEndPoints as endPoints } from 'corvane/user/target-notifications/target-notifications.end-points';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';

interface TargetNoticeBook {
  /** The notices by company. All of them are for the main page. */
  notices: Map<string, TargetNoticeDto[]>;
  /** The users' answers. `to` is the address that the notice names for them. */
  answers: { to: string; text: string; login: string }[];
}

/**
 * The examples constant is declared further down, so this must not be called while the module is
 * still loading.
 */
export function targetNoticeBook(bank: Bank): TargetNoticeBook {
  return bank.keep('target-notices', (): TargetNoticeBook => ({ notices: new Map([['2002', examples]]), answers: [] })).value;
}

/**
 * The second notice has no pictures and neither has a question, so the image route must cope with
 * missing fields and the answer route refuses both.
 */
const examples: TargetNoticeDto[] = [
  {
    id: 'tax',
    type: 'news',
    rank: 1,
    title: 'Налоги ИП в 2027 году',
    header: 'Налоги ИП в 2027 году',
    body: 'Фиксированные взносы можно платить частями в течение года.',
    image: 'tax',
    thumbnail: 'tax',
    button: { btnTitle: 'Заплатить', link: '/cabinet/operations/payment-order-budget/nalog' },
  },
  { id: 'deposit', type: 'news', rank: 2, title: 'Ставки по депозитам выросли', body: 'Новые условия действуют с понедельника.' },
];

/** News, banners and surveys for selected companies. */
export default feature('target-notices', ({ app, bank, at }) => {
  // Notices are given out for page 001 only; another page or none gets an empty list.
  app.get<{ Querystring: { page?: string } }>(at(endPoints.list()), ({ company, query }) =>
    query.page === '001' ? (targetNoticeBook(bank).notices.get(company.id) ?? []) : [],
  );

  app.get<{ Querystring: { id?: string } }>(at(endPoints.image()), ({ company, query: { id } }, reply) => {
    // The check of id comes first for a reason: the deposit notice has no image, and without the
    // check a request without an id would match its undefined fields.
    const isKnown = targetNoticeBook(bank)
      .notices.get(company.id)
      ?.some(({ image, thumbnail }) => id && [image, thumbnail].includes(id));
    if (!isKnown) refuse(404, 4041, 'Картинка не найдена');
    // A known id gets this same plain rectangle, whatever picture it names.
    return reply
      .type('image/svg+xml')
      .send('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 300"><rect width="600" height="300" fill="#dcd3f0"/></svg>');
  });

  app.post<{ Body: PollAnswerDto }>(at(endPoints.answers()), ({ body, company, user }) => {
    const notice = targetNoticeBook(bank)
      .notices.get(company.id)
      ?.find(({ id }) => id === body?.id);
    // An unknown notice and one without a question are refused alike.
    if (!notice?.question) refuse(404, 4041, 'Опрос не найден');
    targetNoticeBook(bank).answers.push({ to: notice.email ?? '', text: body.answers, login: user.login });
    return {};
  });
});
