/*
 * Drives the two menus through real DOM events inside small host components that log what reaches
 * them. The swipe tests run on fake time: a drag is a series of mouse events, after which the
 * clock moves on until the frames have ended. The content menu tests use real time-outs and look
 * in the whole document for the sheet and the scroll lock.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';

import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { ContentMenuComponent } from './content-menu.component';
import { SwipeMenuComponent } from './swipe-menu.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SwipeMenuComponent],
  template: `
    <kw-swipe-menu (activeItem)="active.push($event)">
      @for (item of items; track item) {
        <button type="button" (click)="taps.push(item)">{{ item }}</button>
      }
    </kw-swipe-menu>
  `,
})
class SwipeHost {
  items: number[] = [];
  active: number[] = [];
  taps: number[] = [];
  @ViewChild(SwipeMenuComponent) menu!: SwipeMenuComponent;
}

/**
 * The row logs each tap that bubbles up to it, so "row" in the log means that the menu let a tap
 * through.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent],
  template: `
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -->
    <div (click)="log.push('row')">
      <kw-content-menu>
        <button type="button" class="plain" (click)="log.push('action')">Изменить</button>
        <button type="button" class="silent" (click)="$event.stopPropagation()">Удалить</button>
      </kw-content-menu>
    </div>
  `,
})
class ContentHost {
  log: string[] = [];
}

describe('SwipeMenuComponent', () => {
  function create(count: number) {
    // Has to come before the first drawing, which already starts the interval that turns the menu.
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(SwipeHost);
    const host = fixture.componentInstance;
    host.items = Array.from({ length: count }, (_, index) => index);
    // The menu divides each move by this width and ignores moves while it is 0. With 100, a move
    // of -60 pixels is a share of -0.6.
    Object.defineProperty(fixture.nativeElement.querySelector('kw-swipe-menu') ?? {}, 'clientWidth', { value: 100 });
    fixture.detectChanges();
    const row = host.menu.row.nativeElement;
    const drag = (...points: [number, number][]) => {
      const send = (type: string, [clientX, clientY]: [number, number]) =>
        row.dispatchEvent(new MouseEvent(type, { clientX, clientY, cancelable: true }));
      send('mousedown', [0, 0]);
      for (const point of points) send('mousemove', point);
      // The release computes the distance from its own point, so it repeats the last one. Without
      // points the drag is a plain tap.
      send('mouseup', points.at(-1) ?? [0, 0]);
      // A turn takes at most 30 frames, so it ends within this second, long before the 15 seconds
      // of the timer.
      vi.advanceTimersByTime(1000);
    };
    const slots = () => [...row.children].map(({ textContent }) => Number(textContent));
    return { fixture, host, row, drag, slots };
  }

  // The content menu tests below wait for a real `setTimeout`, which would never fire on a fake
  // clock.
  afterEach(() => vi.useRealTimers());

  // Four items start as 3, 0, 1, 2 with the active one in slot 1. The last drag goes back from
  // item 0: (0 - 1 + 4) % 4 = 3.
  it('turns in both directions without an end', () => {
    const { host, drag, slots } = create(4);
    drag([-60, 0]);
    drag([60, 0]);
    drag([60, 0]);
    expect(host.active).toEqual([1, 0, 3]);
    expect(slots()).toEqual([2, 3, 0, 1]);
  });

  it('doesn’t turn after a short or a vertical move', () => {
    const { host, row, drag, slots } = create(3);
    // A share of exactly 0.2 isn't enough, while the 0.21 at the end of the test is.
    drag([-20, 0]);
    // The first point is 10 pixels down, which marks the drag as vertical, so the 60 pixels to the
    // side no longer count.
    drag([0, 10], [-60, 10]);
    drag();
    expect(host.active).toEqual([]);
    expect(slots()).toEqual([2, 0, 1]);
    expect(row.style.getPropertyValue('--i')).toBe('1');
    drag([-21, 0]);
    expect(host.active).toEqual([1]);
  });

  it('always shows an item that can be tapped when there are two', () => {
    const { host, row, drag } = create(2);
    // With two items even a share of 0.05 turns the menu. The copy in slot 0 has no click
    // listener, so a missing tap would reveal it in slot 1.
    for (const x of [-5, 5, -5]) {
      (row.children[1] as HTMLElement).click();
      drag([x, 0]);
    }
    expect(host.active).toEqual([1, 0, 1]);
    expect(host.taps).toEqual([0, 1, 0]);
  });

  it('jumps step by step, and turns by itself until it is destroyed', () => {
    const { fixture, host, slots } = create(5);
    // Item 0 is already active, so this call does nothing and doesn't block the jump after it.
    host.menu.toggleToItem(0);
    host.menu.toggleToItem(3);
    vi.advanceTimersByTime(1000);
    // The jump takes three steps, and each emits the final item, not the ones it passes.
    expect(host.active).toEqual([3, 3, 3]);
    expect(slots()[1]).toBe(3);

    vi.advanceTimersByTime(15_000);
    expect(host.active.at(-1)).toBe(4);
    fixture.destroy();
    vi.advanceTimersByTime(60_000);
    expect(host.active).toHaveLength(4);
  });
});

describe('ContentMenuComponent', () => {
  function create() {
    TestBed.configureTestingModule({ providers: [provideNoopAnimations(), provideTranslateService()] });
    const fixture = TestBed.createComponent(ContentHost);
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const click = async (selector: string) => {
      document.querySelector<HTMLElement>(selector)?.click();
      // The menu closes in a time-out that it sets during the tap. This one is set later, so it
      // fires after that.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
    };
    const isOpen = () => [
      Boolean(document.querySelector('.content-menu__sheet')),
      document.documentElement.className.includes('scroll_disabled'),
    ];
    return { fixture, host: fixture.componentInstance, click, isOpen };
  }

  it.each([
    ['.plain', ['action']],
    ['.silent', []],
    ['.content-menu__backdrop', []],
    ['.content-menu__close', []],
  ])('closes after a tap on %s without a tap on the row around it', async (selector, log) => {
    const { host, click, isOpen } = create();
    await click('.content-menu');
    expect(isOpen()).toEqual([true, true]);
    await click(selector);
    expect(isOpen()).toEqual([false, false]);
    expect(host.log).toEqual(log);
  });

  it('handles "back" only while it is open, and lets the page scroll again when it is destroyed', async () => {
    const { fixture, click, isOpen } = create();
    const layers = TestBed.inject(OpenLayersService);
    expect(layers.leaveTop()).toBe(false);
    await click('.content-menu');
    expect(layers.leaveTop()).toBe(true);
    // Only the scroll lock is read here, as it has to be gone without another drawing by the test.
    expect(isOpen()[1]).toBe(false);

    await click('.content-menu');
    // Destroyed while open, so `ngOnDestroy` alone has to remove the class from the page.
    fixture.destroy();
    expect(isOpen()[1]).toBe(false);
  });
});
