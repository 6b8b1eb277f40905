/*
 * Runs the detail requests of the product service against a fake bank and checks what is cached,
 * what fails and which parameters are sent. A record passed to `createProductService` maps each
 * path to its answer, which can be plain data, an error or a Subject. The first two tests replace
 * an answer between calls, so the number of requests shows whether the cache or the bank answered.
 */
import { firstValueFrom, Subject } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { createProductService } from './fake-bank.testing';
import { ProductTypes } from './models/product-types.enum';

/**
 * One shared instance, because the tests compare rejected errors with `toBe`: the service must
 * pass on this very object.
 */
const failure = ErrorModel.create('Нет связи');

describe('the details of products', () => {
  it('are kept also for an unknown bank, but not after a failure', async () => {
    const bank: Record<string, unknown> = { card_index: failure, bin_info: [] };
    const { service, count } = createProductService(bank);
    // Two failures, one thrown and one reported inside the answer, then a success. Neither failure
    // is kept, so the three rounds send three card index requests.
    for (const answer of [failure, { errorCode: 1, errorText: 'Нет связи' }, { cardIndexDocument: [] }]) {
      bank['card_index'] = answer;
      expect((await firstValueFrom(service.getAccountCardIndex('1'))) === null).toBe(!('cardIndexDocument' in answer));
      // An empty list is a valid answer without a bank. It is cached, hence a single `bin_info`
      // request in three rounds.
      expect((await firstValueFrom(service.getInfoByBin('220412'))).Bin).toBeUndefined();
    }
    // Answered from the cache, so the count stays at 3.
    await firstValueFrom(service.getAccountCardIndex('1'));
    expect([count('card_index'), count('bin_info')]).toEqual([3, 1]);

    // Marks the accounts as changed, which also drops the card index kept for account 1.
    service.updateProduct(ProductTypes.Account);
    await firstValueFrom(service.getAccountCardIndex('1'));
    expect(count('card_index')).toBe(4);
  });

  it('are requested once for the restrictions of an account, and again after a failure', async () => {
    // Stays open until `error` is called, so the second call arrives while the first is still
    // waiting and has to share its request.
    const late = new Subject<unknown>();
    const bank: Record<string, unknown> = { 'account/stays': late };
    const { service, count } = createProductService(bank);
    const both = [service.getAccountStays('R'), service.getAccountStays('R')].map((stays) => firstValueFrom(stays));
    late.error(failure);
    await Promise.all(both.map((stays) => expect(stays).rejects.toBe(failure)));

    // The answer holds a single object instead of a list, and an amount with a space and a decimal
    // comma.
    bank['account/stays'] = { stay: { amount: '35 000,50' } };
    expect((await firstValueFrom(service.getAccountStays('R'))).map(({ Amount }) => Amount)).toEqual([35000.5]);
    expect(count('account/stays')).toBe(2);
  });

  it('are requested without empty parameters', async () => {
    const { service, calls } = createProductService({});
    await firstValueFrom(service.getCashSymbols(['40', '42']));
    await firstValueFrom(service.getCashSymbols());
    await firstValueFrom(service.getDeveloperSettlementAccountContracts('R'));
    await firstValueFrom(service.getDeveloperSettlementAccountContracts('R', true));
    expect(await firstValueFrom(service.getTransferDetail('R', 'B'))).toBeNull();
    expect(calls.map(({ params }) => params)).toEqual([
      { symbol: '40,42' },
      undefined,
      { acc_number: 'R' },
      { acc_number: 'R', active: true },
      { acc_number: 'R' },
    ]);
    expect(calls.at(-1)?.company).toBe('B');
  });

  it('contain only the statement services of the account', async () => {
    // The service of account U is dropped. The first one of R has an empty month flag, so its day
    // 5 is ignored.
    const services = [
      { account: 'R', mt_940_month: '', day_940_m: '5' },
      { account: 'U' },
      { account: 'R', mt_940_month: '1', day_940_m: '5' },
    ];
    const { service } = createProductService({ connected: services, send_time_options: failure });
    expect((await firstValueFrom(service.getSwiftConnectedService('R'))).map(({ MT940MonthNum }) => MT940MonthNum)).toEqual([undefined, 5]);
    await expect(firstValueFrom(service.getSwiftTimeOptions())).rejects.toBe(failure);
  });

  it('transliterate a name for a card', async () => {
    const { service } = createProductService({});
    expect(await firstValueFrom(service.getTranslitText('ЩУКИНА Юлия'))).toEqual({ result: 'SHCHUKINA Iuliia' });
  });
});
