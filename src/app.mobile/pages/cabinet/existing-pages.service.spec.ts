import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';

import { ExistingPagesService } from './existing-pages.service';

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class Page {}

describe('ExistingPagesService', () => {
  it('knows an address by its routes, also by those that are loaded later', async () => {
    const lazy = [
      { path: '', pathMatch: 'full' as const, component: Page },
      { path: 'list/:id', loadComponent: () => Promise.resolve(Page) },
    ];
    const routes = [
      {
        path: 'cabinet',
        component: Page,
        children: [
          { path: 'main', component: Page },
          { path: 'cards', loadChildren: () => Promise.resolve(lazy) },
          { path: 'away', loadChildren: () => Promise.reject(new Error('offline')) },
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
      '/cabinet/cards/list',
      '/cabinet/mai',
      '/cabinet/away',
      '/other',
    ];
    expect(await pages.filter(addresses, (address) => address)).toEqual(addresses.slice(0, 3));
  });
});
