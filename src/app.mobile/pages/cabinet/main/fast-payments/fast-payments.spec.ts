import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { MenuService } from 'corvane/user/menu.service';
import { ExistingPagesService } from '../../existing-pages.service';
import { FastActionsService } from './fast-actions.service';
import { FastPaymentComponent } from './fast-payment.component';

it.each([
  ['shows whom the company pays', of([new ContragentModel()]), 1],
  ['stops waiting when that can not be read', throwError(() => 'away'), 0],
])('FastPaymentComponent %s', (_, answer: Observable<ContragentModel[]>, shown) => {
  const contragents = { getTopContragentList: () => answer } as Partial<ContragentService> as ContragentService;
  const block = new FastPaymentComponent(contragents, {} as never);
  block.ngOnInit();
  expect([block.isLoading, block.topContragents.length]).toEqual([false, shown]);
});

describe('FastActionsService', () => {
  const create = (missing = '') => {
    const menu = { isLoaded: of(true), isVisible: () => true } as unknown as MenuService;
    const pages = {
      filter: async <T>(entries: T[], addressOf: (entry: T) => string) =>
        entries.filter((entry) => !missing || !addressOf(entry).includes(missing)),
    } as unknown as ExistingPagesService;
    return new FastActionsService(menu, pages);
  };

  beforeEach(() => localStorage.clear());

  it('keeps what the user has chosen on this device, even nothing', async () => {
    const service = create();
    const first = await firstValueFrom(service.actions$);
    expect([first.length, service.getAvailability()]).toEqual([service.limit, true]);
    service.choose([first[2]]);
    expect((await firstValueFrom(create().actions$)).map(({ id }) => id)).toEqual([first[2].id]);
    service.choose([]);
    expect(await firstValueFrom(create().actions$)).toEqual([]);
  });

  it('is not available without a page to lead to', async () => {
    expect(await firstValueFrom(create('/').fastActionsAvailability$)).toBe(false);
  });
});
