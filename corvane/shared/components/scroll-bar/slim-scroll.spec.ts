/*
 * Checks the scroll bar's arithmetic with mocked sizes and fake timers. Each test builds a panel
 * through `create`, which returns the elements and a wheel helper, then compares the bar's inline
 * styles, the panel's `scrollTop` or the reported events.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { SlimScroll } from './slim-scroll';
import { SlimScrollOptions } from './slim-scroll.options';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SlimScroll],
  template: `
    <div [slimScroll]="options" [jumpTo]="jumpTo" [scrollToPosition]="position">
      <p style="height: 50px"></p>
      <p style="height: 70px"></p>
    </div>
  `,
})
class PanelComponent {
  @ViewChild(SlimScroll, { static: true }) scroll!: SlimScroll;
  options: Partial<SlimScrollOptions> = {};
  jumpTo?: string;
  position?: number;
}

/**
 * The mocked height of every element except the bar, in pixels.
 */
const height = 200;

describe('SlimScroll', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    // The size getters are mocked on `HTMLElement.prototype`, so they would otherwise leak into
    // the next test.
    vi.restoreAllMocks();
  });

  // The mocks have to be in place before the component is created, because the directive measures
  // the panel as soon as its view is ready.
  function create(contentHeight: number, options: Partial<SlimScrollOptions> = {}) {
    vi.spyOn(HTMLElement.prototype, 'scrollHeight', 'get').mockReturnValue(contentHeight);
    vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (this: HTMLElement) {
      // The bar reports the height that the directive has written to it, so its range of travel
      // follows from the content's height.
      return this.classList.contains('slim-scroll-bar') ? parseFloat(this.style.height) : height;
    });
    const fixture = TestBed.createComponent(PanelComponent);
    fixture.componentInstance.options = options;
    fixture.detectChanges();
    const wrapper: HTMLElement = fixture.nativeElement.querySelector('.slim-scroll-wrapper');
    const bar = wrapper.querySelector<HTMLElement>('.slim-scroll-bar')!;
    const panel = wrapper.firstElementChild as HTMLElement;
    // Wheel events are ignored until the pointer has entered the wrapper.
    wrapper.dispatchEvent(new Event('mouseenter'));
    // A positive number scrolls down. The result tells whether the panel kept the event from the
    // page.
    const wheel = (notches: number) => {
      const event = Object.assign(new Event('mousewheel', { bubbles: true, cancelable: true }), { wheelDelta: -120 * notches });
      panel.dispatchEvent(event);
      return event.defaultPrevented;
    };
    return { fixture, page: fixture.componentInstance, bar, panel, wheel };
  }

  it('moves the content with the wheel, never past its ends', () => {
    const { bar, panel, wheel } = create(400, { wheelStep: 21 });
    expect(bar.style.height).toBe('100px');

    wheel(0.5);
    // Half a notch of 21% of the 100px bar is 10.5px, rounded up to 11. That is 11/100 of the 200
    // hidden pixels, so the content moves by 22.
    expect([bar.style.top, panel.scrollTop]).toEqual(['11px', 22]);
    wheel(100);
    expect([bar.style.top, panel.scrollTop]).toEqual(['100px', 200]);
    wheel(-100);
    expect([bar.style.top, panel.scrollTop]).toEqual(['0px', 0]);
  });

  it.each([
    ['content that fits', 150, {}, false],
    ['the end of the content', 400, { allowPageScroll: true }, false],
    ['the end of content that keeps the page still', 400, {}, true],
  ])('at %s scrolls the page or only the panel', (_, contentHeight, options, isKept) => {
    expect(create(contentHeight, options).wheel(100)).toBe(isKept);
  });

  it('hides the bar of content as high as the panel, and keeps a long one visible', () => {
    expect(create(height).bar.style.display).toBe('none');
    // Destroys the first panel with its listeners on the window before another is built.
    TestBed.resetTestingModule();
    // The exact share would be 200 / 100000 * 200 = 0.4px, so the minimum applies.
    expect(create(100_000).bar.style.height).toBe('30px');
  });

  it('fades out a second after the last movement', () => {
    const { bar, wheel } = create(400);
    wheel(1);
    vi.advanceTimersByTime(500);
    wheel(1);
    // 1400 ms after the first movement but only 900 after the second, which has restarted the
    // delay.
    vi.advanceTimersByTime(900);
    expect(bar.style.opacity).toBe('0.4');
    vi.advanceTimersByTime(100);
    expect(bar.style.opacity).toBe('0');
  });

  it('scrolls to where the page asks', () => {
    const { fixture, page, panel } = create(1000);
    const reports: unknown[] = [];
    page.scroll.onScroll.subscribe(({ y }) => reports.push([y, panel.scrollTop]));
    for (const state of [{ jumpTo: 'toDown' }, { jumpTo: 'toUp' }, { position: 1 }, { position: 9 }]) {
      Object.assign(page, state);
      fixture.detectChanges();
    }

    // Jumps report their target in pixels, positions the difference of the indexes: 1 - 0, then 9
    // - 1. Index 9 is past the last child, so both heights count: 50 + 70 = 120.
    expect(reports).toEqual([
      [200, 200],
      [0, 0],
      [1, 50],
      [8, 120],
    ]);
  });

  it('drags the bar and allows selecting text again', () => {
    const { bar } = create(400);
    // `pageY` can't be passed to the constructor of `MouseEvent`, so it is defined on the finished
    // event.
    const drag = (name: string, pageY: number, target: EventTarget = document) =>
      target.dispatchEvent(Object.defineProperty(new MouseEvent(name, { bubbles: true }), 'pageY', { value: pageY }));

    drag('mousedown', 50, bar);
    expect(document.body.style.userSelect).toBe('none');
    drag('mousemove', 80);
    expect(bar.style.top).toBe('30px');
    drag('mousemove', 10);
    expect(bar.style.top).toBe('0px');
    drag('mouseup', 10);
    // After the release the bar has to ignore the pointer.
    drag('mousemove', 80);
    expect([bar.style.top, document.body.style.userSelect]).toEqual(['0px', 'initial']);
  });
});
