/*
 * Checks how the payee block ends its waiting and how FastActionsService keeps a choice. The
 * services are plain objects with only the methods that the code under test calls. Each call of
 * `create` builds a new service that reads the saved choice from storage, which stands for a new
 * start of the app.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { FastActionsService } from './fast-actions.service';
import { FastPaymentComponent } from './fast-payment.component';

it.each([
  ['shows whom the company pays', of([new ContragentModel()]), 1],
  ['stops waiting when that can not be read', throwError(() => 'away'), 0],
])('FastPaymentComponent %s', (_, answer: Observable<ContragentModel[]>, shown) => {
  const contragents = { getTopContragentList: () => answer } as Partial<ContragentService> as ContragentService;
  // The router is an empty object, as reading the list does not navigate.
  const block = new FastPaymentComponent(contragents, {} as never);
  block.ngOnInit();
  // `of` and `throwError` answer synchronously, so the state can be checked right after
  // `ngOnInit`.
  expect([block.isLoading, block.topContragents.length]).toEqual([false, shown]);
});

describe('FastActionsService', () => {
  const create = (missing = '') => {
    // Imitates a company that lacks some pages: starts whose address contains `missing` are
    // dropped, and the empty default keeps them all.
    const choose = <T>(starts: T[], addressOf: (start: T) => string) =>
      of(starts.filter((start) => !missing || !addressOf(start).includes(missing)));
    return new FastActionsService({ choose } as unknown as PossibleStartsService);
  };

  beforeEach(() => localStorage.clear());

  it('keeps what the user has chosen on this device, even nothing', async () => {
    const service = create();
    const first = await firstValueFrom(service.actions$);
    expect([first.length, service.getAvailability()]).toEqual([service.limit, true]);
    service.choose([first[2]]);
    // A second service proves that the choice came from storage and not from the first one's
    // memory.
    expect((await firstValueFrom(create().actions$)).map(({ id }) => id)).toEqual([first[2].id]);
    // An empty saved list must stay empty; only a missing one is replaced by the first possible
    // actions.
    service.choose([]);
    expect(await firstValueFrom(create().actions$)).toEqual([]);
  });

  it('keeps the actions that only another company of the user can do', async () => {
    const ids = async (service: FastActionsService) => (await firstValueFrom(service.actions$)).map(({ id }) => id);
    const first = await firstValueFrom(create().actions$);
    create().choose(first);
    const withoutPayments = create('payment-order');
    const left = await firstValueFrom(withoutPayments.actions$);
    expect(left.length).toBeLessThan(first.length);
    // Drops one action that this company can do. The ids it can't do must survive, so the full
    // company later sees its first list without `left[0]` alone.
    withoutPayments.choose(left.slice(1));
    expect(await ids(create())).toEqual(first.filter((action) => action !== left[0]).map(({ id }) => id));
  });

  it('is not available without a page to lead to', async () => {
    // Each action's address contains a slash, so nothing remains possible.
    expect(await firstValueFrom(create('/').fastActionsAvailability$)).toBe(false);
  });
});
