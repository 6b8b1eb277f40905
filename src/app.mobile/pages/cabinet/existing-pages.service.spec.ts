/*
 * Checks which addresses count as pages, using small route tables. Nothing is navigated to: the
 * service walks through the router's configuration itself, so the tests only ask it and count how
 * often routes are loaded.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { DataService } from 'corvane/core/storage/data.service';
import { ExistingPagesService } from './existing-pages.service';

/**
 * One empty component serves for all pages, as the service only looks at whether a route has one.
 */
@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class Page {}

describe('ExistingPagesService', () => {
  it('finds out by the routes whether an address exists, also by those that are loaded later', async () => {
    const lazy = [
      { path: '', pathMatch: 'full' as const, component: Page },
      { path: 'list/:id', loadComponent: () => Promise.resolve(Page) },
    ];
    const loadDeep = vi.fn(() => Promise.resolve([{ path: ':id', component: Page }]));
    const routes = [
      {
        path: 'cabinet',
        component: Page,
        children: [
          { path: 'main', component: Page },
          { path: 'cards', loadChildren: () => Promise.resolve(lazy) },
          { path: 'away', loadChildren: () => Promise.reject(new Error('offline')) },
          { path: 'empty', component: Page, canMatch: [() => Promise.resolve(false)] },
          { path: 'deep', canMatch: [(_: unknown, segments: unknown[]) => segments.length > 1], loadChildren: loadDeep },
          { path: '**', redirectTo: 'main' },
        ],
      },
    ];
    TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
    const pages = TestBed.inject(ExistingPagesService);
    const addresses = [
      '/cabinet/main?from=1',
      '/cabinet/cards',
      '/cabinet/cards/list/5',
      '/cabinet/deep/5',
      '/cabinet/away',
      '/cabinet/cards/list',
      '/cabinet/cards/list/create',
      '/cabinet/mai',
      '/other',
      '/cabinet/empty',
    ];
    // The first five exist. `/cabinet/away` is among them because its routes fail to load, and the
    // entry is then kept. Of the others, `create` has no digit and so isn't taken for an id, and
    // the wildcard doesn't turn `/cabinet/mai` into a page.
    expect(await pages.filter(addresses, (address) => address)).toEqual(addresses.slice(0, 5));
    // `/cabinet/deep/5` has already called the loader. With the count reset, the next check shows
    // that a guard is asked before its routes are loaded: it gets one segment here and refuses.
    loadDeep.mockClear();
    expect([await pages.has('/cabinet/deep'), loadDeep.mock.calls.length]).toEqual([false, 0]);
  });

  it('asks anew for another company, and after routes could not be loaded', async () => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    let isOpen = false;
    const load = vi
      .fn()
      .mockRejectedValueOnce(new Error('offline'))
      .mockResolvedValue([{ path: '', component: Page }]);
    const routes = [
      { path: 'payments', component: Page, canMatch: [() => isOpen] },
      { path: 'cards', loadChildren: load },
    ];
    TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
    const pages = TestBed.inject(ExistingPagesService);
    // The calls run one after another. The first one for `/cards` fails to load, yet answers true
    // and isn't kept, so the second loads again; calls made together would share one attempt.
    expect([await pages.has('/payments'), await pages.has('/cards'), await pages.has('/cards')]).toEqual([false, true, true]);
    expect(load).toHaveBeenCalledTimes(2);

    isOpen = true;
    // The guard would now agree, but the earlier answer is still kept. It is dropped only with the
    // change of company below.
    expect(await pages.has('/payments')).toBe(false);
    TestBed.inject(DataService).changePersonalKey('another');
    expect(await pages.has('/payments')).toBe(true);
  });
});
