import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { browserPushEvent } from 'corvane/mobile-native/push/push-messages';
import { ProductService } from 'corvane/products/core/product.service';
import { FreshnessService } from './freshness.service';

describe('FreshnessService', () => {
  const navigate = (events: Subject<unknown>) => events.next(new NavigationEnd(1, '/', '/'));

  it.each<[string, number, (events: Subject<unknown>) => void, number]>([
    ['a page is opened soon after', 50_000, navigate, 0],
    ['a page is opened after more than a minute', 70_000, navigate, 1],
    ['the user comes back to the app after more than a minute', 70_000, () => document.dispatchEvent(new Event('visibilitychange')), 1],
    ['a push arrives', 0, () => window.dispatchEvent(new CustomEvent(browserPushEvent, { detail: {} })), 2],
  ])('when %s', (_, wait, act, readings) => {
    vi.useFakeTimers();
    const updateAllKinds = vi.fn();
    const events = new Subject<unknown>();
    const service = new FreshnessService(
      { updateAllKinds } as Partial<ProductService> as ProductService,
      { dataChangeTag: () => undefined } as Partial<DataService> as DataService,
      { events } as unknown as Router,
    );
    const keeping = service.keep().subscribe();
    vi.advanceTimersByTime(wait);
    act(events);
    act(events);
    vi.advanceTimersByTime(2000);
    keeping.unsubscribe();
    vi.useRealTimers();
    expect(updateAllKinds).toHaveBeenCalledTimes(readings);
  });
});
