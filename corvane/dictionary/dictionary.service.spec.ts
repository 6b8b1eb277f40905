/*
 * Checks DictionaryService against a fake server, and the naming rule of DictionaryBaseModel on
 * its own. The fake replaces both request services, so public and company requests land in one
 * list of calls. A test sets the answers, calls the service and then looks at the models, the
 * number of requests or their paths. Several tests swap the answers halfway, which shows whether a
 * result came from the cache or from a new request.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, of } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DictionaryBaseModel } from './dictionary-base.model';
import { DictionaryModuleOptions } from './dictionary-module.options';
import { DictionaryService } from './dictionary.service';
import { DictionaryTypes } from './enums/dictionary-types.enum';

/** Answers by the last part of the path and records the requests. */
class Server {
  /**
   * In order of arrival, so tests can count requests to prove caching and slice off the ones made
   * during preparation.
   */
  readonly calls: { url: string; options?: RequestOptionsArgs; body?: unknown }[] = [];
  answers: Record<string, unknown> = {};

  /**
   * Has to stay above the two aliases, because class fields are initialised from top to bottom.
   */
  get = (url: string, options?: RequestOptionsArgs) => this.answer(url, options);
  getLocked = this.get;
  delete = this.get;
  post = (url: string, body: unknown) => this.answer(url, undefined, body);

  private answer(url: string, options?: RequestOptionsArgs, body?: unknown): Observable<{ Data: unknown }> {
    this.calls.push({ url, options, body });
    // The first key that ends the URL wins. 'payment_purpose' doesn't match a URL ending in
    // 'payment_purpose_fc', so both lists can have answers at once.
    const key = Object.keys(this.answers).find((end) => url.endsWith(end));
    // Models may change the DTO they are given, for example its caption, so a copy keeps the
    // prepared answers intact. Without a matching key, Data is undefined.
    return of({ Data: key && structuredClone(this.answers[key]) });
  }
}

describe('DictionaryService', () => {
  let server: Server;
  let service: DictionaryService;

  beforeEach(() => {
    server = new Server();
    TestBed.configureTestingModule({
      providers: [
        { provide: AnonymusRequestService, useValue: server },
        { provide: AuthorizedRequestService, useValue: server },
      ],
    });
    service = TestBed.inject(DictionaryService);
  });

  // The ids are texts, and '10' coming before '9' shows that they are ordered as numbers. The
  // ampersand in the filter must arrive as %26, or it would split the query.
  it('caches a company’s texts, the newest first, but not a filtered part of them', async () => {
    server.answers = {
      payment_purpose: [
        { id: '9', purpose: 'Аренда' },
        { id: '10', purpose: 'Связь' },
        { id: '2', purpose: 'Товар' },
      ],
      '?purpose=%D0%B0%26%D0%B1': [{ id: '9', purpose: 'Аренда' }],
    };

    // Nothing is cached yet, so the filter goes to the server, and its single item must not be
    // stored as the whole list.
    expect(await firstValueFrom(service.getPaymentPurpose('а&б'))).toHaveLength(1);
    const all = await firstValueFrom(service.getPaymentPurpose());
    expect(all.map(({ Id }) => Id)).toEqual(['10', '9', '2']);
    // Once the whole list is cached, the filter is ignored and the very same array comes back,
    // which keeps the count at two requests.
    expect(await firstValueFrom(service.getPaymentPurpose('а&б'))).toBe(all);
    expect(server.calls).toHaveLength(2);
  });

  it('writes an edited text to its own list and reads that list again', async () => {
    server.answers = {
      payment_purpose: [{ id: 1, purpose: 'Аренда' }],
      payment_purpose_fc: { paymentPurposeFCResponse: [{ id: 1, purpose: 'RENT' }] },
    };
    const [ruble] = await firstValueFrom(service.getPaymentPurpose());
    const [currency] = await firstValueFrom(service.getDescriptions());
    // From here the server answers as it does to a save, with just the id. The lists read above
    // give each text its Kind, which decides where the edit is posted.
    server.answers = { payment_purpose: { id: 1 }, payment_purpose_fc: { id: 1 } };

    await firstValueFrom(service.editPurpose(currency));
    const result = await firstValueFrom(service.editPurpose(ruble));

    expect(result).toMatchObject({ IsSuccess: true, Result: 1 });
    // An empty value stands for the currency list, so a text without a Kind goes to
    // 'payment_purpose_fc'.
    service.paymentPurpose.next('');
    await firstValueFrom(service.editPurpose({ Purpose: 'RENT' }));
    // The first two calls were the reads of the lists, so the slice leaves the three edits.
    expect(server.calls.slice(2).map(({ url }) => url.split('/').at(-1))).toEqual([
      'payment_purpose_fc',
      'payment_purpose',
      'payment_purpose_fc',
    ]);
    expect(service._isDictionaryListChange$.value).toBe(true);

    // The edits removed both purpose lists from the cache. Otherwise this read would still return
    // 'Аренда'.
    server.answers = { payment_purpose: [{ id: 1, purpose: 'Новая аренда' }] };
    expect((await firstValueFrom(service.getPaymentPurpose()))[0].Purpose).toBe('Новая аренда');
  });

  // The change signal depends on IsSuccess, so open fields aren't told to read again after a
  // refusal.
  it('reports a refused edit and signals no change', async () => {
    server.answers = { payment_purpose: { errorCode: 5, errorText: 'Слишком длинно' } };
    const result = await firstValueFrom(service.editPurpose({ Purpose: 'Аренда' }));

    expect(result.ErrorModel).toMatchObject({ ErrorCode: 5, ErrorText: 'Слишком длинно' });
    expect(service._isDictionaryListChange$.value).toBe(false);
  });

  // IsBusiness proves that the card category model was chosen for this type, and the name is
  // joined from code and caption.
  it('reads a public dictionary once, with the model of its items', async () => {
    server.answers = { 'json?service=card_category': [{ code: 'MB', caption: 'Бизнес', business: true }] };
    const [category] = await firstValueFrom(service.getDictionary(DictionaryTypes.card_category));
    await firstValueFrom(service.getDictionary(DictionaryTypes.card_category));

    expect(category).toMatchObject({ Name: 'MB. Бизнес', IsBusiness: true });
    expect(server.calls).toHaveLength(1);
  });

  // A failed read must not stay in the cache, or the second request would fail as well.
  it('fails, and asks again next time, when the server refuses a dictionary', async () => {
    server.answers = { country: { errorCode: 7, errorText: 'Недоступно' } };
    await expect(firstValueFrom(service.getDictionary(DictionaryTypes.country))).rejects.toMatchObject({ ErrorText: 'Недоступно' });
    server.answers = { country: [{ code: '643' }] };
    expect(await firstValueFrom(service.getDictionary(DictionaryTypes.country))).toHaveLength(1);
  });

  it('asks for sending times only when the bank publishes them', async () => {
    // With an empty end point the service answers with an empty list and sends no request.
    expect(await firstValueFrom(service.getCurrTimePay('840'))).toEqual([]);
    expect(server.calls).toEqual([]);

    const endPoints = vi
      .spyOn(DictionaryModuleOptions.Instance.EndPoints, 'CurrTimePay', 'get')
      .mockReturnValue('public/json?service=times');
    // The path already contains a question mark, so the currency code is appended with an
    // ampersand.
    server.answers = { 'public/json?service=times&code=840': [{ sendTime: '16:00' }] };
    expect(await firstValueFrom(service.getCurrTimePay('840'))).toEqual([{ SendTime: '16:00' }]);
    // The end points belong to a static instance shared between tests, so the getter has to be put
    // back.
    endPoints.mockRestore();
  });

  it('finds a country and foreign banks, and doesn’t treat a refusal as an empty answer', async () => {
    // The service name travels in the request's params and not in the URL, so the key is just the
    // end of the base path.
    server.answers = { json: [{ mnemo2: 'CN' }] };
    // The second call has no code and gives an empty text without asking the server.
    expect([await firstValueFrom(service.getCountryMnemo2('156')), await firstValueFrom(service.getCountryMnemo2())]).toEqual(['CN', '']);
    server.answers = { json: [] };
    expect(await firstValueFrom(service.getCountryMnemo2('999'))).toBe('');
    expect(await firstValueFrom(service.getBanksInt('ICBK'))).toEqual([]);
    expect(server.calls.at(-1)?.options?.params).toEqual({ service: 'banks_int', swift: 'ICBK', name: '' });
    server.answers = { json: { errorCode: 7, errorText: 'Недоступно' } };
    await expect(firstValueFrom(service.getBanksInt('ICBK'))).rejects.toMatchObject({ ErrorText: 'Недоступно' });
  });

  // Matching ignores case and looks at the beginning, so 'yz' doesn't find 'Xyz'. A server search
  // needs at least three characters without a match: 'xyzw' returns true and leaves both items
  // visible, while the shorter 'yz' and the empty text hide them all.
  it.each([
    ['abc', undefined, ['Abcd']],
    ['xyzw', true, ['Abcd', 'Xyz']],
    ['yz', undefined, []],
    ['', undefined, []],
  ])('filters an autocomplete by %j', (value, mustSearch, visible) => {
    const control = { items: ['Abcd', 'Xyz'].map((name) => new SelectItemModel(name, name)) };
    expect(service.autocompleteFilter({ value, control })).toBe(mustSearch);
    expect(control.items.filter(({ Visible }) => Visible).map(({ Name }) => Name)).toEqual(visible);
  });
});

describe('DictionaryBaseModel', () => {
  // In order: the server's own name wins, an equal code and caption aren't doubled, a no-break
  // space becomes a plain one, and a caption stands alone without a code.
  it.each([
    [{ name: 'Рубль', code: '643', caption: 'RUB' }, 'Рубль'],
    [{ code: 'RUB', caption: 'RUB' }, 'RUB'],
    [{ code: '643', caption: 'Российский\u00a0рубль' }, '643. Российский рубль'],
    [{ caption: 'Рубль' }, 'Рубль'],
  ])('names %j', (dto, name) => expect(new DictionaryBaseModel(dto).Name).toBe(name));
});
