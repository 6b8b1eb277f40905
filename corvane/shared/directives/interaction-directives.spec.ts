/*
 * Tests directives for clicks, sliding, balances, focus and hiding through small host components,
 * which bind them in a template and in part record what they emit. Most tests build their host
 * with create, then send DOM events or move a fake clock, and compare the record or the element's
 * state. The directives clickin, clickout and mobileHide come from the folder of the other front
 * ends, not from this one.
 */
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AutofocusDirective } from './autofocus.directive';
import { BalanceFormatDirective } from './balance-format.directive';
import { ClickAnimationDirective } from './click-animation.directive';
import { ClickinDirective } from 'corvane/other-front-ends/shared/directives/clickin.directive';
import { ClickoutDirective } from 'corvane/other-front-ends/shared/directives/clickout.directive';
import { MobileHideDirective } from 'corvane/other-front-ends/shared/directives/mobile-hide.directive';
import { SlideAbleDirective } from './slide-able.directive';

/**
 * Both buttons stop their click from bubbling, so a directive that waited for it to bubble up to
 * the document would record nothing.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClickinDirective, ClickoutDirective],
  template: `
    <div (clickin)="log.push('in')" (clickout)="log.push('out')">
      <button type="button" (click)="$event.stopPropagation()">inside</button>
    </div>
    <button type="button" id="outside" (click)="$event.stopPropagation()">outside</button>
  `,
})
class ClicksHost {
  log: string[] = [];
}

/**
 * No step is given, so values are whole numbers, and the end of 20.5 lies between two of them. The
 * host only records new values and leaves its own at 10.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SlideAbleDirective],
  template: `
    <div #track><div #ribbon></div></div>
    <button slideAble [container]="track" [ribbonElem]="ribbon" [min]="10" [max]="20.5" [value]="value" (valueChange)="values.push($event)">
      o
    </button>
  `,
})
class SliderHost {
  value = 10;
  values: number[] = [];
}

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective],
  template: `<span [balanceFormat]="amount" [showPlusSign]="plus" [showFractions]="fractions" [showNonZeroFractions]="nonZero"></span>`,
})
class BalanceHost {
  amount: number | string | null = null;
  plus = false;
  fractions = true;
  nonZero = false;
}

/**
 * The two widths differ on purpose: 1024 is used as given, while 0 has to fall back to the default
 * width.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutofocusDirective, ClickAnimationDirective, MobileHideDirective],
  template: `
    <input [appAutofocus]="true" />
    <p [mobileHide]="1024"></p>
    <p [mobileHide]="0"></p>
    <button (clickAnimation)="taps = taps + 1">tap</button>
  `,
})
class MixedHost {
  taps = 0;
}

describe('interaction directives', () => {
  // Keeps the fake clock of one test from reaching the next, even when the test fails.
  afterEach(() => vi.useRealTimers());

  function create<T>(host: Type<T>) {
    const fixture = TestBed.createComponent(host);
    // Events bubble to the document, and an element can take the focus, only when it is attached
    // to the page.
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    return { fixture, host: fixture.componentInstance, find: (selector: string) => element.querySelectorAll<HTMLElement>(selector) };
  }

  it('distinguishes clicks inside and outside, also stopped ones, until its element is destroyed', () => {
    const { fixture, host, find } = create(ClicksHost);
    const [outside] = find('#outside');
    find('div button')[0].click();
    outside.click();
    expect(host.log).toEqual(['in', 'out']);

    // The body lies outside the element, so a listener that outlived the directive would add a
    // third entry.
    fixture.destroy();
    document.body.click();
    expect(host.log).toHaveLength(2);
  });

  it('turns the position of the finger into a value between the ends', () => {
    const { host, find } = create(SliderHost);
    const [track, ribbon] = find('div');
    // A fixed box from 100 to 300 makes the expected values independent of the real layout.
    track.getBoundingClientRect = () => ({ left: 100, width: 200 }) as DOMRect;
    const move = (clientX: number) => document.dispatchEvent(new MouseEvent('mousemove', { clientX }));

    // Comes before the button is pressed, so it must change nothing.
    move(150);
    find('button')[0].dispatchEvent(new MouseEvent('mousedown', { cancelable: true }));
    // Position 0 is held at the start, 10, which is already the value. 200 is halfway: 10 + 0.5 *
    // 10.5 = 15.25, which gives 15. 201 gives 15 again and is not reported twice, and 900 is held
    // at the end, 20.5.
    for (const x of [0, 200, 201, 900]) move(x);
    expect(ribbon.style.width).toBe('100%');
    document.dispatchEvent(new MouseEvent('mouseup'));
    move(150);

    expect(host.values).toEqual([15, 20.5]);
  });

  // A fraction of zeros is dropped with nonZero, but 1500.5 still gets two digits. The plus sign
  // is left off for zero and for a negative amount.
  it.each([
    [{ amount: 1234567.891 }, '1 234 567,89'],
    [{ amount: '1500', fractions: false }, '1 500'],
    [{ amount: 1500, nonZero: true, plus: true }, '+1 500'],
    [{ amount: 1500.5, nonZero: true }, '1 500,50'],
    [{ amount: -7, plus: true }, '-7,00'],
    [{ amount: 0, plus: true }, '0,00'],
    [{ amount: null }, ''],
  ])('writes the balance %j as %s', (inputs, text) => {
    // Does without create, which would render the default inputs before those of the case are set.
    const fixture = TestBed.createComponent(BalanceHost);
    Object.assign(fixture.componentInstance, inputs);
    fixture.detectChanges();

    expect(fixture.nativeElement.textContent).toBe(text);
  });

  it('focuses half a second after the view is shown', () => {
    // Must come before create, as the directive would otherwise set its timer on the real clock.
    vi.useFakeTimers();
    const { find } = create(MixedHost);
    vi.advanceTimersByTime(499);
    expect(document.activeElement).not.toBe(find('input')[0]);
    vi.advanceTimersByTime(1);
    expect(document.activeElement).toBe(find('input')[0]);
  });

  it('hides below its width, from the first resize on', () => {
    const { find } = create(MixedHost);
    const resize = (width: number) => {
      vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
      window.dispatchEvent(new Event('resize'));
      return [...find('p')].map(({ style }) => style.display);
    };
    expect([...find('p')].map(({ style }) => style.display)).toEqual(['', '']);
    expect(resize(1000)).toEqual(['none', 'block']);
    expect(resize(767)).toEqual(['none', 'none']);
    // A window exactly as wide as the limit still shows the element.
    expect(resize(1024)).toEqual(['block', 'block']);
  });

  it('reports a tap once, after its motion', () => {
    vi.useFakeTimers();
    const { host, find } = create(MixedHost);
    find('button')[0].click();
    find('button')[0].click();
    // The report waits for the end of the animation, and the second click falls within it.
    expect(host.taps).toBe(0);
    vi.runAllTimers();
    expect(host.taps).toBe(1);
  });
});
