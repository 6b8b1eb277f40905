/*
 * Follows a link through a real router whose cabinet stays closed until the test opens it, so that
 * a log-in can come in between. The service's wanted page has to survive the interrupted
 * navigation and be forgotten after a finished one.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';

import { DeeplinkService } from './deeplink.service';

const link = 'https://bank.example/cabinet/user';

describe('DeeplinkService', () => {
  it('keeps the page of a link for a user who signs in while it is still being loaded', async () => {
    const loaded = new Subject<boolean>();
    const page = { path: '**', children: [] };
    // The guard holds the navigation until `loaded` emits, as a slow page would.
    const cabinet = { path: 'cabinet', canActivate: [() => firstValueFrom(loaded)], children: [page] };
    TestBed.configureTestingModule({ providers: [provideRouter([cabinet, page])] });
    const [links, router] = [TestBed.inject(DeeplinkService), TestBed.inject(Router)];
    links.open(link);
    // This replaces the pending navigation. The router then isn't inside the cabinet, so `open`
    // keeps the page.
    await router.navigateByUrl('/account/pincode');
    // Only once: later log-ins lead to the main page.
    expect([links.takeWantedPage(), links.takeWantedPage()]).toEqual(['/cabinet/user', '/cabinet']);

    // Once the page is open, the next log-in leads to the main page again.
    links.open(link);
    // A `Subject` doesn't replay: a value sent before the guard subscribes would be lost, and the
    // page would never open.
    await vi.waitFor(() => expect(loaded.observed).toBe(true));
    loaded.next(true);
    await vi.waitFor(() => expect(router.url).toBe('/cabinet/user'));
    await vi.waitFor(() => expect(links.takeWantedPage()).toBe('/cabinet'));
  });
});
