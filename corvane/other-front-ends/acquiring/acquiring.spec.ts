/*
 * Checks which fields the model passes on from a received DTO to a sent one, and how it writes
 * dates.
 */
import { MerchantAcquiringGeneralModel } from './merchant-acquiring-general.model';

describe('MerchantAcquiringGeneralModel', () => {
  it('sends the fields of a contract or an account only together with its number', () => {
    const model = new MerchantAcquiringGeneralModel({ tarifCat: 'A', contractNum: '1', dogDate: '05.03.2024', businessEnt: '2' });
    model.Promotion = 'P';
    // JSON drops undefined keys such as `tarifSubcat`, as a request body would.
    expect(JSON.parse(JSON.stringify(model.toDto()))).toEqual({ tarifCat: 'A' });
  });

  it.each([
    ['05.03.2024', '2024-03-05', '05.03.2024'],
    ['2024-03-05', '2024-03-05', '05.03.2024'],
    ['скоро', undefined, undefined],
  ])('writes the date %s as the server and as the user read it', (dogDate, sent, shown) => {
    // The number is needed here, as without it the model ignores the date.
    const model = new MerchantAcquiringGeneralModel({ dogNumber: '7', dogDate });
    expect(model.toDto().dogDate).toBe(sent);
    expect(model.createSuccessInfo().map(({ Body }) => Body)).toEqual(['7', shown]);
  });
});
