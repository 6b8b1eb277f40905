/*
 * Checks how the exchange service turns answers and failures into values, and how two rate models
 * calculate. The service is built on stubs whose every request gives the same prepared answer, so
 * a test chooses the answer and then calls the method in question. The module options are the real
 * shared instance, which a test must restore after changing it.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { CurrencyExchangeModuleOptions } from './currency-exchange-module.options';
import { CurrencyExchangeService } from './currency-exchange.service';
import { FirmRateRequest } from './quote/firm-rate';
import { CommissionRequest } from './quote/commission';
import { CurrencyPairRateModel } from './rates/currency-pair-rate.model';
import { CurrencyPrimeItemViewModel } from './rates/currency-prime-list.view-model';

/**
 * `answer` runs anew for each request, whatever its address or parameters. The last two
 * dependencies are empty objects, so methods that call the document service can't be tested with
 * this helper.
 */
function createService(answer: () => Observable<unknown>): CurrencyExchangeService {
  const ask = () => answer() as Observable<ResponseModel>;
  const request = { get: ask, post: ask, getLocked: ask } as Partial<AuthorizedRequestService> as AuthorizedRequestService;
  // Runs the task at once and stores nothing, so no test depends on what another has read.
  const data = { runCached: (_key: unknown, task: () => Observable<unknown>) => task() };
  return new CurrencyExchangeService(request, data as never, {} as never, {} as never);
}

const says = (Data: unknown) => createService(() => of({ Data }));
const fails = () => createService(() => throwError(() => ErrorModel.create('Нет связи')));

describe('what the bank tells of rates', () => {
  const rate = { baseCurr: 'USD', contCurr: 'RUB' };

  // Rows decide unless `success` is the string 'false': the boolean `false` beside a filled list
  // still counts as available rates.
  it.each([
    ['a list', { exchangeRateList: [rate] }, true],
    ['a list with a false flag', { exchangeRateList: [rate], success: false }, true],
    ['a list marked as failed', { exchangeRateList: [rate], success: 'false' }, false],
    ['an empty list', { exchangeRateList: [] }, false],
    ['nothing', null, false],
  ])('reads %s: firm rates are available: %s', async (_, data, expected) => {
    expect(!!(await firstValueFrom(says(data).getCurrPairPrime()))).toBe(expected);
  });

  // The methods answer the same failure in four ways: a model without a price, null, the error as
  // a value, and a rejected stream. Callers rely on these differences.
  it('gives the forms a usable value when the bank doesn’t answer', async () => {
    const service = fails();
    expect((await firstValueFrom(service.getCurrRatePrime({} as FirmRateRequest)))?.Price).toBeUndefined();
    expect(await firstValueFrom(service.getCommissionPrime({} as CommissionRequest))).toBeNull();
    expect(await firstValueFrom(service.getCurrPairPrimeWidget())).toBeInstanceOf(ErrorModel);
    await expect(firstValueFrom(service.getCurrPairPrime())).rejects.toMatchObject({ ErrorText: 'Нет связи' });
    await expect(firstValueFrom(service.getSettings())).rejects.toMatchObject({ ErrorText: 'Нет связи' });
  });

  // The service fails on every request, and none of these methods turns a failure into null. Four
  // nulls therefore prove that nothing was requested.
  it('is not asked for when `getCurrRate` switches all rates off', async () => {
    const { EndPoints } = CurrencyExchangeModuleOptions.Instance;
    EndPoints.setOptions({ getCurrRate: '' });
    const service = fails();
    const answers = [
      service.getCurrPair(),
      service.getCurrPairPrime(),
      service.getCurrPairPrimeWidget(),
      service.getCurrRatePrime({} as never),
    ];
    expect(await Promise.all(answers.map((answer) => firstValueFrom<unknown>(answer)))).toEqual([null, null, null, null]);
    // The options outlive this test, so the address is put back for the tests that follow.
    EndPoints.setOptions({ getCurrRate: 'curr_rate' });
  });

  it.each([
    [{ status: 'new', signStatus: 0 }, ['print', 'delete', 'sign_and_send']],
    [{ status: 'new', signStatus: '1' }, ['print', 'sign_and_send']],
    [{ status: 'end', signStatus: '0' }, ['print']],
  ])('offers for a request about the agreement in %o these actions: %o', async (dto, expected) => {
    // The answer holds a single object in place of a list, which the service must accept as a list
    // of one.
    const [request] = await firstValueFrom(says({ genAgreementsRequestDocument: dto }).getCompanyAgreementRequests({ Id: '1' }));
    expect(request.Actions.map(({ Action }) => Action)).toEqual(expected);
  });
});

it('combines the two rates of a currency in one row', () => {
  // The side on which '810' stands decides the column: as `curBase` it gives `CourseBuy`, as
  // `curValue` it gives `CourseSell`. A decimal comma is accepted, and a missing direction becomes
  // '0.0000'.
  const pairs = [
    { curBase: '810', curValue: '840', course: '92,5' },
    { curBase: '840', curValue: '810', course: 90.1 },
    { curBase: '810', curValue: '978', course: 100 },
  ];
  expect(CurrencyPairRateModel.prepareData(pairs)).toMatchObject([
    { CurrencyCode: '840', CourseBuy: '92.5000', CourseSell: '90.1000' },
    { CurrencyCode: '978', CourseBuy: '100.0000', CourseSell: '0.0000' },
  ]);
});

// The percentage is taken from the mean of both rates: 1.5 / ((91.25 + 92.75) / 2) = 1.5 / 92, or
// 1.6304 %. With a rate of zero the difference is still given, but the percentage is 0.
it.each([
  ['91.2500', '92.7500', '1.5000', 1.6304],
  ['90', '91', '1', 1.105],
  ['0', '92.75', '92.75', 0],
  ['90', '90', '0', 0],
])('a pair at %s and %s has a spread of %s', (CurrAsk, CurrBid, diff, percent) => {
  const item = new CurrencyPrimeItemViewModel({ BaseCurr: 'USD', ContCurr: 'RUB', CurrAsk, CurrBid, CbAvailable: true, Priority: 1 });
  expect([item.CurrDiff, Number(item.CurrDiffPercent.toFixed(4))]).toEqual([diff, percent]);
});
