/*
 * Checks two ways to show a long list in parts: groups that a button opens, and a scrolled list
 * that draws just the days near the visible part. The first tests record how many items each
 * `onChange` brings and compare the sequence. The others put the scroll component into a page that
 * draws the days it receives, with fixed heights in place of a layout, so that positions can be
 * worked out by hand.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { LoadmoreListComponent } from './loadmore-list.component';
import { VirtualScrollComponent, VirtualScrollPosition } from './virtual-scroll.component';

/**
 * Each value equals its position, so a number read from the screen tells which entry it is.
 */
const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);

describe('LoadmoreListComponent', () => {
  // After three groups, a list of 100 opens completely and the next click folds it to the first
  // group. A list of 5000 grows by 100 a click instead. A list of 15 is complete at the second
  // step.
  it.each([
    [100, 10, [10, 20, 30, 100, 10]],
    [100, 3, [3, 6, 9, 100, 3]],
    [15, 10, [10, 15, 10]],
    [5000, 10, [10, 20, 30, 130, 230]],
  ])('shows %i items in groups of %i', async (count, visibleCount, expected) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(LoadmoreListComponent<number>);
    const shown: number[] = [];
    // Subscribed before the inputs are set, so that the first group is recorded, too.
    fixture.componentInstance.onChange.subscribe((items) => shown.push(items.length));
    fixture.componentRef.setInput('items', numbers(count));
    fixture.componentRef.setInput('options', { visibleCount });
    fixture.detectChanges();
    await fixture.whenStable();

    while (shown.length < expected.length) {
      // Draws the button for the state after the last click. Each click has to bring a new report,
      // or the loop wouldn't end.
      fixture.detectChanges();
      fixture.nativeElement.querySelector('button').click();
    }

    expect(shown).toEqual(expected);
  });

  // In the first case a click opens 20 of 50 items, and 20 remain open with 51. In the second, a
  // click opens all 12, but the 5000 that follow show just 30.
  it.each([
    { name: 'keeps showing the groups that the user has opened when the list is read again', counts: [50, 51], expected: [10, 20, 20] },
    { name: 'draws no thousands when a search that has found a few is cleared', counts: [12, 5000], expected: [10, 12, 30] },
  ])('$name', async ({ counts, expected }) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(LoadmoreListComponent<number>);
    const shown: number[] = [];
    fixture.componentInstance.onChange.subscribe((items) => shown.push(items.length));
    for (const count of counts) {
      fixture.componentRef.setInput('items', numbers(count));
      fixture.detectChanges();
      await fixture.whenStable();
      // Clicks for the first list alone. The two counts must differ for this check to work.
      if (count === counts[0]) fixture.nativeElement.querySelector('button').click();
    }
    expect(shown).toEqual(expected);
  });
});

/**
 * The date is the day's position in the list, from 0 to 99.
 */
type Day = [date: number, operations: number[]];
const dayHeight = 100;
const screenHeight = 500;

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [VirtualScrollComponent],
  template: `
    <app-virtual-scroll [itemsWithDates]="days" [(virtualItems)]="shown" [scrollTop]="position">
      @for (day of shown; track day) {
        <section>{{ day[0] }}</section>
      }
    </app-virtual-scroll>
  `,
})
class HistoryComponent {
  @ViewChild(VirtualScrollComponent, { static: true }) scroll!: VirtualScrollComponent<Day>;
  days: Day[] = numbers(100).map((date) => [date, [1, 2]]);
  shown: Day[] = [];
  position?: VirtualScrollPosition;
}

describe('VirtualScrollComponent', () => {
  // The spies sit on the prototype of all elements and would otherwise reach into later tests.
  afterEach(() => vi.restoreAllMocks());

  /** The test page has no layout of its own: each day is 100 px high, and the spacers are as high as their styles say. */
  async function create() {
    vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(screenHeight);
    // Adds up the heights of the elements before this one. After a spacer of 2500px and two days
    // the top is 2700. The scroll position isn't subtracted, and no field but `top` is filled.
    vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
      let top = 0;
      for (
        let element = this.previousElementSibling as HTMLElement | null;
        element;
        element = element.previousElementSibling as HTMLElement | null
      ) {
        // A spacer without a height gives NaN, which counts as 0.
        top += element.localName === 'section' ? dayHeight : parseFloat(element.style.height) || 0;
      }
      return { top } as DOMRect;
    });
    const fixture = TestBed.createComponent(HistoryComponent);
    fixture.autoDetectChanges();
    await fixture.whenStable();
    const { componentInstance: page } = fixture;
    const viewport = page.scroll.viewport.nativeElement;
    // Setting the position alone would go unnoticed here: the event tells the component, and the
    // wait lets the page draw the new days.
    const scrollTo = async (top: number) => {
      viewport.scrollTop = top;
      viewport.dispatchEvent(new Event('scroll'));
      await fixture.whenStable();
    };
    return { fixture, page, viewport, scrollTo };
  }

  // Needs at least one drawn day.
  const range = ({ shown }: HistoryComponent) => [shown[0][0], shown[shown.length - 1][0]];

  it('draws the days around the visible part and leaves space for the others', async () => {
    const { page, scrollTo } = await create();
    await scrollTo(1);
    expect(page.shown.length).toBeLessThan(20);

    // Moves one screen at a time, so that no day on the way is skipped.
    for (let top = 0; top <= 3000; top += screenHeight) await scrollTo(top);

    const [first, last] = range(page);
    // The visible part from 3000 to 3500 holds days 30 to 34. One more screen on each side makes
    // it 25 to 39. Above lie 25 days, or 2500 px, and below 60 days, or 6000 px.
    expect(first).toBe(25);
    expect(last).toBe(39);
    expect(page.scroll.topHeight).toBe('2500px');
    expect(page.scroll.bottomHeight).toBe('6000px');
  });

  it('keeps the measured heights when the list is read again, and reports only other days', async () => {
    const { fixture, page, scrollTo } = await create();
    // Stops at 3050, in the middle of a day. With a screen added on each side, 3050 and 3060 both
    // touch days 25 to 40, so the small move below has nothing to report.
    for (let top = 50; top <= 3050; top += screenHeight) await scrollTo(top);
    const { topHeight, bottomHeight } = page.scroll;

    const draw = vi.spyOn(page.scroll.virtualItemsChange, 'emit');
    await scrollTo(3060);
    expect(draw).not.toHaveBeenCalled();

    // The same dates in new objects, as after another reading. Heights remembered by object would
    // be lost.
    page.days = page.days.map(([date, operations]) => [date, [...operations]]);
    fixture.detectChanges();
    await fixture.whenStable();
    expect([page.scroll.topHeight, page.scroll.bottomHeight]).toEqual([topHeight, bottomHeight]);
    // The drawn days must come from the new list, though their dates haven't changed.
    expect(page.shown.every((day) => page.days.includes(day))).toBe(true);
  });

  it('scrolls to the first day for another tab and for a reloaded list', async () => {
    const { fixture, page, viewport, scrollTo } = await create();
    await scrollTo(3000);
    page.scroll.scrollToTop();
    // Read without waiting: the call moves the row and reports the first days at once.
    expect([viewport.scrollTop, range(page)[0]]).toEqual([0, 0]);

    await scrollTo(3000);
    page.days = [...page.days];
    // Angular compares inputs by identity, so a new object counts as a change. List and position
    // arrive in the same drawing.
    page.position = { top: 0, start: 0 };
    fixture.detectChanges();
    await fixture.whenStable();
    expect([viewport.scrollTop, range(page)[0]]).toEqual([0, 0]);
  });
});
