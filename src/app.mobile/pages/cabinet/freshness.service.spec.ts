import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { DataService } from 'corvane/core/storage/data.service';
import { browserPushEvent } from 'corvane/mobile-native/push/push-messages';
import { ProductService } from 'corvane/products/core/product.service';
import { FreshnessService } from './freshness.service';

describe('FreshnessService', () => {
  const navigate = (events: Subject<unknown>) => events.next(new NavigationEnd(1, '/', '/'));
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));

  it.each<[string, number, (events: Subject<unknown>, globalEvents: GlobalEventService) => void, number]>([
    ['a page is opened soon after', 50_000, navigate, 0],
    ['a page is opened after more than a minute', 70_000, navigate, 1],
    ['the user comes back to the app after more than a minute', 70_000, comeBack, 1],
    ['the PIN is asked for first', 70_000, (_, globalEvents) => (comeBack(), globalEvents.pinAuthorized(false)), 0],
    ['the PIN is right', 70_000, (_, globalEvents) => (globalEvents.pinAuthorized(false), globalEvents.pinAuthorized(true)), 1],
    ['a push arrives', 0, () => window.dispatchEvent(new CustomEvent(browserPushEvent, { detail: {} })), 2],
  ])('when %s', (_, wait, act, readings) => {
    vi.useFakeTimers();
    const updateAllKinds = vi.fn();
    const events = new Subject<unknown>();
    const globalEvents = new GlobalEventService();
    const service = new FreshnessService(
      { updateAllKinds } as Partial<ProductService> as ProductService,
      { dataChangeTag: () => undefined } as Partial<DataService> as DataService,
      { events } as unknown as Router,
      globalEvents,
    );
    const keeping = service.keep().subscribe();
    vi.advanceTimersByTime(wait);
    act(events, globalEvents);
    act(events, globalEvents);
    vi.advanceTimersByTime(2000);
    keeping.unsubscribe();
    vi.useRealTimers();
    expect(updateAllKinds).toHaveBeenCalledTimes(readings);
  });
});
