/*
 * Plays router events by hand to check that a prepared order is handed out once and is dropped
 * when its navigation is cancelled or followed by another.
 */
import { NavigationCancel, NavigationEnd, NavigationStart, Router } from '@angular/router';
import { Subject } from 'rxjs';

import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderContainerService } from './payment-order-container.service';

it('hands a prepared order to the page that is opened with it, and to no other', () => {
  const events = new Subject<unknown>();
  // The service's constructor uses nothing of the router but its events, so a Subject can stand in
  // for it.
  const container = new PaymentOrderContainerService({ events } as Partial<Router> as Router);
  const order = new DocumentPaymentOrderModel();

  container.setDocumentModel(order);
  events.next(new NavigationStart(1, '/'));
  // The page is only drawn after this event.
  events.next(new NavigationEnd(1, '/', '/'));
  expect([container.getDocumentModelAndClear(), container.getDocumentModelAndClear()]).toEqual([order, undefined]);

  // Navigation 2 carries the order. Either the start of navigation 3 or the cancelling of 2 must
  // drop it.
  for (const end of [new NavigationStart(3, '/'), new NavigationCancel(2, '/', '')]) {
    container.setDocumentModel(order);
    events.next(new NavigationStart(2, '/'));
    events.next(end);
    expect(container.getDocumentModelAndClear()).toBeUndefined();
  }
  container.ngOnDestroy();
});
