/*
 * Pins down how the banner models read loosely shaped answers from the bank and how the client's
 * answer is written back. The models are called directly, without requests.
 */
import { BannerCorporateModel, BannerCorporateTypes, BannerReboundModel, parseBannerCorporateType } from './banner-corporate.model';
import { BannerModel, CrmAnswerDto } from './banner.model';

describe('BannerModel', () => {
  // In the first row the personal offer keeps its ORDER, 5, while the general ones come out 10
  // higher: 2 as 12 and 7 as 17.
  it.each<[string, CrmAnswerDto | null, number[]]>([
    [
      'a single personal offer before the general ones',
      { PERSONALLIST: { PERSONAL: { ORDER: '5' } }, PROMOLIST: { PROMO: [{ ORDER: '2' }, { ORDER: '7' }] } },
      [5, 12, 17],
    ],
    ['no lists', {}, []],
    ['no answer', null, []],
  ])('reads %s', (_, answer, expected) => {
    expect(BannerModel.prepareCrmData(answer).map(({ Id }) => Id)).toEqual(expected);
  });
});

it('BannerCorporateModel reads a single offer like a list of one', () => {
  const [offer] = BannerCorporateModel.prepareData({ id: '1', priority: '2,5', startDate: '', type: 'tem_int' }) ?? [];
  expect(offer).toMatchObject({ Id: '1', Priority: 2.5, StartDate: null, Type: BannerCorporateTypes.Interest });
  // An empty list and a missing one have to stay apart here; BannersService turns the null into an
  // empty list.
  expect([BannerCorporateModel.prepareData([]), BannerCorporateModel.prepareData(null)]).toEqual([[], null]);
  expect(parseBannerCorporateType('TEM_INT')).toBe('');
});

it.each([
  ['+79001234567', { personalOfferId: '7', rebound: 'yes', phone: '79001234567' }],
  [undefined, { personalOfferId: '7', rebound: 'yes' }],
])('BannerReboundModel sends the phone %s', (phone, expected) => {
  expect(new BannerReboundModel('7', 'yes', phone).toDto()).toEqual(expected);
});
