/*
 * Checks the outlines by counting the rendered elements that match a selector. A row names the
 * type, the quantity, the selector and the expected count, so one test body serves all of them.
 */
import { TestBed } from '@angular/core/testing';

import { SkeletonFactoryComponent } from './skeleton-factory.component';
import { SkeletonType } from './skeleton-type';

describe('SkeletonFactoryComponent', () => {
  // Three operations have only two dividers, as these stand between items and not after the last
  // one.
  it.each<[string, SkeletonType | undefined, number | undefined, string, number]>([
    ['one letter by default', undefined, undefined, '.mail', 1],
    ['operations', SkeletonType.historyItem, 3, '.card', 3],
    ['dividers between operations', SkeletonType.historyItem, 3, '.divider', 2],
    ['rates under one heading', SkeletonType.currencyExchange, 3, '.card > .rate', 3],
    ['one form whatever the quantity', SkeletonType.paymentToSelf, 5, '.card > div', 10],
    ['an empty frame', SkeletonType.accountsList, 0, '.strip:empty', 1],
    ['counterparties', SkeletonType.contragent, 5, 'app-container-with-arrow .round', 5],
  ])('draws %s', (_, type, quantity, selector, count) => {
    const fixture = TestBed.createComponent(SkeletonFactoryComponent);
    // An undefined value isn't set at all, so the first row tests the component's own defaults.
    if (type !== undefined) fixture.componentRef.setInput('type', type);
    if (quantity !== undefined) fixture.componentRef.setInput('quantity', quantity);
    // The first change detection runs `ngOnInit`, which reads the quantity, so the inputs have to
    // be set before it.
    fixture.detectChanges();

    expect(fixture.nativeElement.querySelectorAll(selector)).toHaveLength(count);
  });
});
