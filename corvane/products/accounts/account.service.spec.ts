/*
 * Runs the account services against one fake request function and a real `DataService`, so that
 * cache keys and company switches are tested without a server. `create` builds a fresh set of
 * services around a given answer, and tests that count requests inspect the `ask` mock it returns.
 */
import { defer, firstValueFrom, map, Observable, of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DataService } from 'corvane/core/storage/data.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';

import { AccountCloseService } from './account-close.service';
import { AccountService } from './account.service';

describe('AccountService', () => {
  function create(answer: unknown) {
    // An `ErrorModel` becomes a failing stream, and anything else arrives as the `Data` of a
    // response. The mock counts calls of the request method, not subscriptions.
    const ask = vi.fn((_url: string, _options?: object): Observable<ResponseModel> =>
      defer(() => (answer instanceof ErrorModel ? throwError(() => answer) : of(answer))).pipe(
        map((Data) => Object.assign(new ResponseModel(), { Data })),
      ),
    );
    // Reading and posting share one mock, so a call count covers both.
    const request = { getLocked: ask, postLocked: ask } as Partial<AuthorizedRequestService> as AuthorizedRequestService;
    const data = new DataService(new GlobalEventService());
    // Personal cache entries belong to the current key, so it is set before the first read.
    data.changePersonalKey('A');
    const service = new AccountService({} as ProductService, request, data, request as unknown as AnonymusRequestService);
    return { service, ask, data, closures: new AccountCloseService(request, data) };
  }
  const failure = (status: number) => Object.assign(ErrorModel.create('нет'), { StatusCode: status });

  beforeEach(() => {
    keepOptions(ProductModuleOptions.Instance);
    // These lists come back empty without a request when their path is missing, so the paths have
    // to be set for `ask` to be called.
    ProductModuleOptions.Instance.ProductEndPoints.setOptions({
      getNsoContracts: 'nso',
      getNsoOperations: 'nso/operations',
      getSmsInformAccounts: 'sms',
    });
  });

  it('keeps the agreements of each company apart, whether they come as a list or within an object', async () => {
    const { ask, data, service } = create({ nso: [{ balance: '10,5' }] });
    const read = () => firstValueFrom(service.getNsoContracts());
    expect(await read()).toMatchObject([{ Balance: 10.5 }]);
    await read();
    data.changePersonalKey('B');
    await read();
    // Three reads make two requests: the second read under 'A' is served from the cache, and the
    // switch to 'B' makes the third ask again.
    expect(ask).toHaveBeenCalledTimes(2);
    expect(await firstValueFrom(create([]).service.getNsoContracts())).toEqual([]);
  });

  it('asks for the operations of each account', async () => {
    const { ask, service } = create({ opearations: [{ amount: 5, operationDate: '2026-03-05' }] });
    // The account number is part of the cache key, so '1', '2' and '1' need two requests, and the
    // repeated '1' shares the first.
    const [first] = await Promise.all(['1', '2', '1'].map((account) => firstValueFrom(service.getNsoOperations(account))));
    expect(first).toMatchObject([{ Amount: '5', Type: 'Операция по НСО' }]);
    expect(ask.mock.calls.map(([, options]) => options)).toEqual([{ params: { accountNumber: '1' } }, { params: { accountNumber: '2' } }]);
  });

  it('tells a bank without SMS informing from a failed request', async () => {
    // Only status 404 is turned into an empty list. With 500 the error must reach the caller, or
    // an outage would look like a bank without the service.
    expect(await firstValueFrom(create(failure(404)).service.getSmsInformAccounts())).toEqual([]);
    await expect(firstValueFrom(create(failure(500)).service.getSmsInformAccounts())).rejects.toMatchObject({ StatusCode: 500 });
    const { ask, service } = create({ smsInformAccountResponse: { accId: 1 } });
    // Both uncached reads ask and store nothing, so the first cached read asks too and the last
    // one uses its result: 1 + 1 + 1 + 0 = 3.
    for (const cached of [false, false, true, true]) await firstValueFrom(service.getSmsInformAccounts(cached));
    expect(ask).toHaveBeenCalledTimes(3);
  });

  it('returns a refused claim as a failed result', async () => {
    // A refusal is an ordinary emission, so the promise resolves and callers have to check
    // `IsSuccess`.
    const refused = await firstValueFrom(create({ errorCode: 1, errorText: 'Нельзя' }).service.requestOpenAcc(7));
    expect([refused.IsSuccess, refused.ErrorModel?.ErrorText]).toEqual([false, 'Нельзя']);
    const made = await firstValueFrom(create({ id: 5, docType: 'request_open_acc' }).service.requestOpenAcc(7));
    expect([made.IsSuccess, made.Result?.Id]).toEqual([true, 5]);
  });

  it('finds a claim to close an account by its own id or the account’s', async () => {
    const { closures } = create({ account_closure: { id: 5, accId: 12, status: 'new' } });
    // The server's numeric accId 12 has to match the text '12'.
    expect(await firstValueFrom(closures.getDocumentById('12'))).toMatchObject({ Id: 5 });
    expect(await firstValueFrom(closures.getDocumentById(5))).toMatchObject({ AccId: '12' });
    expect(await firstValueFrom(closures.getDocumentById(6))).toBeUndefined();
    // A refused read must fail, as an empty list would say that no claims exist.
    await expect(firstValueFrom(create({ errorCode: 1, errorText: 'Нельзя' }).closures.getAccClosureDocumentsList())).rejects.toBeTruthy();
  });
});
