/*
 * Checks how `DepositsService` lists, caches and claims deposits, using small fakes for the
 * requests, the form manager and the notices. The fakes read `programs`, `offers`, `created` and
 * `signing` at the time of each call, so a test can change them after `beforeEach` has built the
 * service. In return they record requests, write names, form actions and shown errors, which the
 * tests compare with the expected lists.
 */
import { firstValueFrom, of, throwError, toArray } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { writeNameHeader } from 'corvane/core/http-requests/write-name-header';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DepositFormManagerService } from './deposit-form-manager.service';
import { DepositsService } from './deposits.service';
import { DepositCode } from './enums/deposit-code.enum';
import { PercentPaymentType } from './enums/percent-payment-type.enum';
import { PersonalDepositDto } from './programs/deposit-program.dto';
import { createProgram } from './programs/program.testing';

/**
 * The offers share one code by default, yet each is expected as a group of its own. The flags are
 * numbers: the first test expects `isMove: 1` to become true and `isRemove: 2` to become false.
 */
const offer = (offerRef: string, date: string, more: Partial<PersonalDepositDto> = {}): PersonalDepositDto => ({
  offerRef,
  date,
  code: DepositCode.PersonalOffer,
  caption: `Предложение ${offerRef}`,
  period: 90,
  amount: 1000,
  currency: '810',
  currencyIso: 'RUB',
  payPeriod: PercentPaymentType.End,
  rate: 16,
  isMove: 1,
  isRemove: 2,
  isTerminate: 0,
  ...more,
});

describe('the deposits that a company can open', () => {
  const unavailable = 'Сервис временно недоступен';
  let programs: unknown;
  let offers: unknown;
  let requests = 0;
  let created: () => ReturnType<AuthorizedRequestService['post']>;
  let signing: () => ReturnType<DepositFormManagerService['applyAction']>;
  let told: unknown[];
  let actions: unknown[];
  let names: unknown[];
  let deposits: DepositsService;

  // Counts each read, and turns a list that was replaced by an `Error` into a failed request.
  const answer = (data: unknown) => {
    requests++;
    return data instanceof Error ? throwError(() => data) : of({ Data: data });
  };

  beforeEach(() => {
    requests = 0;
    told = [];
    actions = [];
    names = [];
    // The cast lets `active` be a number or a text, although the model declares a boolean.
    const write = (active: unknown) => ({ active }) as { active: boolean };
    // These three programmes must give a single group. The last has the text "false", which is a
    // truthy value in JavaScript, so it would count as active without the conversion in the
    // service.
    programs = [
      createProgram(write(1)),
      createProgram({ id: 2, validDayFrom: 5, ...write(1) }),
      createProgram({ id: 3, parentId: 3, ...write('false') }),
    ];
    offers = [offer('1', '2026-01-01'), offer('2', '2026-02-01')];
    created = () => of({ Data: { id: '77' } });
    signing = () => of('sign_and_send');
    const request = {
      get: () => answer(programs),
      getLocked: () => answer(offers),
      // Keeps the name sent with each write, so that a repeated claim can be compared with the
      // first.
      post: (_url, _claim, { headers } = {}) => {
        names.push(headers?.get(writeNameHeader));
        return created();
      },
    } as Partial<AuthorizedRequestService> as AuthorizedRequestService;
    const manager = {
      applyAction: ({ Id }, action) => {
        actions.push([action, Id]);
        return signing();
      },
      // Records the deletion in the same list as the signing, so the order of the two can be
      // checked.
      cancelDocCreating: (form) => {
        actions.push(['delete', form?.Id]);
        return of(undefined);
      },
    } as Partial<DepositFormManagerService> as DepositFormManagerService;
    deposits = new DepositsService(request, manager, {
      follow: () => ({ fail: ({ ErrorText }: ErrorModel) => told.push(ErrorText) }),
    } as never);
  });

  const getNames = async () => [...(await firstValueFrom(deposits.getDepositProgramGroups())).values()].map(({ name }) => name);

  it('start with the company’s personal offers, the newest first, and are read once', async () => {
    const names = ['Предложение 2', 'Предложение 1', 'Депозит "Онлайн"'];
    // Two requests in total: one for the offers and one for the programmes. The second call must
    // be answered from the cache.
    expect([await getNames(), await getNames(), requests]).toEqual([names, names, 2]);
    expect(await firstValueFrom(deposits.getPersonalDeposit())).toMatchObject([
      { id: '2', parentId: 2, minAmount: '1000', move: true, remove: false, earlyTermPercentValue: undefined },
      { id: '1' },
    ]);
    // Personal offers are requested again on each call, so this read fails and the two offers of
    // the previous read are returned.
    offers = new Error();
    expect(await firstValueFrom(deposits.getPersonalDeposit())).toHaveLength(2);
  });

  it('aren’t kept when a list is missing, nor for another company', async () => {
    // The groups fail as a whole when one list is missing, while the personal offers alone fall
    // back to an empty list, as none were read before.
    offers = new Error();
    await expect(getNames()).rejects.toBeInstanceOf(Error);
    expect(await firstValueFrom(deposits.getPersonalDeposit())).toEqual([]);
    offers = [];
    // Succeeds only because the failed attempt stored no groups.
    expect(await getNames()).toHaveLength(1);
    offers = [offer('A-3', '2026-03-01'), offer('A-4', '2026-03-01')];
    // Without this the cached single group would be returned. Afterwards two new offers and one
    // programme make three, even with equal dates and references that aren't numbers.
    endCompany();
    expect(await getNames()).toHaveLength(3);
  });

  it.each([
    ['a refusal with a reason', { errorCode: 1, errorText: 'Нет денег' }, 'Нет денег'],
    ['a refusal without one', { errorCode: 1 }, unavailable],
    ['an answer without a claim', {}, unavailable],
    ['a lost connection', undefined, unavailable],
  ])('after %s nothing is signed and one error is shown', async (_, data, text) => {
    vi.spyOn(console, 'error').mockReturnValue();
    // A row without data stands for the lost connection.
    created = () => (data ? of({ Data: data }) : throwError(() => new Error('offline')));
    // `toArray` turns a completion without a value into an empty list; `firstValueFrom` alone
    // would reject.
    expect(await firstValueFrom(deposits.createDepositRequest({ amount: 1, endDate: '' }).pipe(toArray()))).toEqual([]);
    expect([told, actions]).toEqual([[text], []]);
  });

  it('are claimed once, however often the answer to the same claim is lost', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // The service copies the data into a new object on each attempt, so equal names must come from
    // equal contents.
    const claim = { amount: 1, endDate: '' };
    created = () => throwError(() => new Error('offline'));
    await firstValueFrom(deposits.createDepositRequest(claim).pipe(toArray()));
    created = () => of({ Data: { id: '77' } }) as never;
    await firstValueFrom(deposits.createDepositRequest(claim).pipe(toArray()));
    // Two missing names would also be equal, so the first must exist.
    expect(names[0]).toBeTruthy();
    expect(names[1]).toBe(names[0]);
  });

  it('are opened by a claim that is signed and sent; it is deleted when the signature fails', async () => {
    const open = () => firstValueFrom(deposits.createDepositRequest({ amount: 1, endDate: '' }).pipe(toArray()));
    expect(await open()).toEqual(['sign_and_send']);
    signing = () => throwError(() => new Error());
    expect(await open()).toEqual([]);
    // The first line belongs to the successful attempt. The second attempt signs, fails and then
    // deletes its claim.
    expect(actions).toEqual([
      ['sign_and_send', '77'],
      ['sign_and_send', '77'],
      ['delete', '77'],
    ]);
    expect(told).toEqual([unavailable]);
  });
});
