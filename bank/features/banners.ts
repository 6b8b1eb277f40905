/*
 * Serves the offers shown to a company, takes its answers to them and draws the pictures they
 * point to. Corporate offers and answers form a cycle: an accepted answer is stored under the
 * company and the offer's id, and from then on the corporate list leaves that offer out for this
 * company. Requests that name another client or branch than the company's own are refused.
 */
import { BannerCorporateDto, BannerCorporateTypes, bannerRebounds } from 'corvane/banners/banner-corporate.model';
import type { CrmAnswerDto } from 'corvane/banners/banner.model';
import { BannersEndPoints } from 'corvane/banners/banners.end-points';
import { MobileBannerDto, MobileBannerTypes } from 'corvane/banners/mobile-banners.service';
import { branchOf } from '../atms/office-directory';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';

/** The colours of each picture: the background and a circle. */
const pictures: Record<string, [string, string]> = {
  deposit: ['#e5f5f1', '#bfe6db'],
  gifts: ['#fff4e3', '#ffe1b5'],
  invite: ['#f0ebf8', '#d9cff0'],
};

const corporateOffers: BannerCorporateDto[] = [
  {
    id: 'acquiring',
    caption: 'Терминал для оплаты картами',
    body: 'Привезём и настроим бесплатно, первые два месяца без платы за аренду.',
    priority: '2',
    type: BannerCorporateTypes.Interest,
  },
  {
    id: 'accounting',
    caption: 'Онлайн-бухгалтерия',
    body: 'Отчётность и налоги по данным ваших счетов.',
    priority: '1',
    type: BannerCorporateTypes.Connect,
  },
];

/** The answers to offers, by company. */
export const reboundsOf = (bank: Bank) => bank.keep('banner-rebounds', () => new Map<string, Map<string, string>>()).value;

/** The bank's offers to its clients. */
export default feature('banners', ({ app, bank, at }) => {
  // The route at the end serves the same address, so the name has to be a key of `pictures`.
  const pictureOf = (name: string) => `${at(BannersEndPoints.Pictures)}${name}`;
  const promo = {
    TEXT: 'Месяц обслуживания за каждого партнёра',
    SHARELINK: pictureOf('invite'),
    EXTLINK: '/cabinet/other/promotions',
    ORDER: '1',
  };
  const personal: Record<string, CrmAnswerDto['PERSONALLIST']> = {
    '1001': {
      PERSONAL: {
        TEXT: '<b>Депозит</b> на остаток: ставка выше на 0,5 %',
        SHARELINK: pictureOf('deposit'),
        EXTLINK: '/cabinet/deposit/open',
        ORDER: '1',
      },
    },
  };

  app.get<{ Querystring: { clientRef?: string } }>(at(BannersEndPoints.Crm), ({ company, query: { clientRef } }): CrmAnswerDto => {
    // The reference is the letter C followed by the company's id, so company 1001 has to ask with
    // `C1001`.
    if (clientRef !== `C${company.id}`) refuse(403, 4030, 'Это предложения другой компании');
    // For a company without an entry the personal list is undefined, and JSON leaves such a field
    // out.
    return { PERSONALLIST: personal[company.id], PROMOLIST: { PROMO: [promo] } };
  });

  // A company without answers gets a new map that isn't stored yet, so whoever adds to it has to
  // store it too, as the rebound route does.
  const answersOf = (companyId: string) => reboundsOf(bank).get(companyId) ?? new Map<string, string>();
  app.get<{ Querystring: { branchCode?: string } }>(at(BannersEndPoints.Corporate), ({ company, query: { branchCode } }) => {
    if (branchCode !== branchOf(company)) refuse(403, 4030, 'Это предложения другого отделения');
    // The offers are copied to add the branch, which leaves the shared list unchanged.
    return corporateOffers.filter(({ id }) => !answersOf(company.id).has(id!)).map((offer) => ({ ...offer, branchCode }));
  });
  app.post<{ Body: { personalOfferId?: string; rebound?: string } }>(at(BannersEndPoints.Rebound), ({ body, company }) => {
    const { personalOfferId: id = '', rebound = '' } = body ?? {};
    const type = corporateOffers.find((offer) => offer.id === id)?.type as keyof typeof bannerRebounds | undefined;
    // The offer's type leads to the one code accepted as its answer. An unknown offer has no type
    // and is refused just like a wrong code.
    if (!type || bannerRebounds[type]?.code !== rebound) refuse(400, 4000, 'На это предложение так не ответить');
    // `set` returns the map itself, so the answer is added and the company's map stored in one
    // step. A second answer to the same offer replaces the first.
    reboundsOf(bank).set(company.id, answersOf(company.id).set(id, rebound));
    return {};
  });

  // Only the square type has a banner; another type, or none, gets an empty list instead of an
  // error.
  app.get<{ Querystring: { type?: string } }>(at(BannersEndPoints.Mobile), ({ query: { type } }): MobileBannerDto[] =>
    type === MobileBannerTypes.square ? [{ id: '1', title: 'Акции и подарки', picture: 'gifts', link: '/cabinet/other/promotions' }] : [],
  );

  app.get<{ Params: { name: string } }>(`${at(BannersEndPoints.Pictures)}:name`, ({ params: { name } }, reply) => {
    const [back, front] = pictures[name] ?? refuse(404, 4040, 'Картинка не найдена');
    return reply
      .type('image/svg+xml')
      .send(
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice"><path fill="${back}" d="M0 0h100v100H0z"/><circle cx="82" cy="84" r="34" fill="${front}"/></svg>`,
      );
  });
});
