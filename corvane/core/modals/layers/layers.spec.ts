/*
 * Checks in a real document how `overPage` moves an element out of its page to the end of the body
 * or of a modal, and how it behaves when the page is left, redrawn or destroyed. Small test
 * components supply the situations: a frame that projects its content late, a page that is still
 * loading, and a page with several layers. Most tests start with `open`, which draws the page and
 * then its conditional layer. The layers are looked up in the whole document, as they no longer
 * stand inside the page's element.
 */
import { ChangeDetectionStrategy, Component, Input, NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';

import { OpenLayerDirective } from './open-layer.directive';
import { OverPageDirective } from './over-page.directive';

@Component({ selector: 'test-frame', changeDetection: ChangeDetectionStrategy.Eager, template: '@if (true) {<ng-content />}' })
class FrameComponent {}

/**
 * While `isLoaded` is false, the projected content exists but is attached nowhere.
 */
@Component({ selector: 'test-loading-frame', changeDetection: ChangeDetectionStrategy.Eager, template: '@if (isLoaded) {<ng-content />}' })
class LoadingFrameComponent {
  @Input() isLoaded = false;
}

@Component({
  selector: 'test-waiting-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadingFrameComponent, OverPageDirective],
  template: '<test-loading-frame [isLoaded]="isLoaded"><article overPage></article></test-loading-frame>',
})
class WaitingPageComponent {
  isLoaded = false;
}

/**
 * Holds three kinds of layer: the `article` inside a frame, the `section` that exists only while
 * `asks` is true, and the `aside` that lives as long as the page.
 */
@Component({
  selector: 'test-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FrameComponent, OpenLayerDirective, OverPageDirective],
  template: `
    <test-frame>
      <div><article overPage></article></div>
    </test-frame>
    <input />
    <button (click)="asks = true">Ask</button>
    @if (asks) {
      <section overPage><p openLayer (leave)="asks = false"></p></section>
    }
    <aside overPage></aside>
  `,
})
class PageComponent {
  asks = false;
}

describe('a layer over a page', () => {
  const layer = () => document.querySelector<HTMLElement>('section[overPage]');
  // Puts the page into `place` before its first drawing, and only then opens the conditional
  // layer, as a user's tap would. The route accepts any address, so that tests can navigate away.
  const open = (place: HTMLElement) => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const page = TestBed.createComponent(PageComponent);
    document.body.append(place);
    place.append(page.nativeElement);
    page.detectChanges();
    page.componentInstance.asks = true;
    page.detectChanges();
    return page;
  };

  // The places are appended to the body by hand, and one left by an earlier test could be found
  // first by `document.querySelector`.
  beforeEach(() => document.querySelectorAll('ion-app, .modal-container, .tap-shield').forEach((left) => left.remove()));

  // The place is given as a function, because the modal's element doesn't exist yet when this
  // table is built.
  it.each([
    ['a page', 'the body', 'ion-app', '', () => document.body],
    ['a modal', 'its modal', 'div', 'modal-container', () => document.querySelector('.modal-container')],
  ])('of %s stands at the end of %s and goes with its condition', async (_page, _place, tag, className, getPlace) => {
    const page = open(Object.assign(document.createElement(tag), { className }));
    expect(layer()).toBe(getPlace()?.lastElementChild);
    // Also from inside a frame that draws its content later.
    await Promise.resolve();
    expect(document.querySelector('article')?.parentElement).toBe(getPlace());
    page.componentInstance.asks = false;
    page.detectChanges();
    expect(layer()).toBeNull();
  });

  // `stays` is expected twice: for the page's own condition, which `leave` resets, and for the
  // visibility of the layer.
  it.each([
    ['leaves with the page that has placed it, though nobody draws that page again', 'ion-app', false],
    ['waits for the user everywhere when no page has placed it', 'div', true],
  ])('%s', async (_, tag, stays) => {
    const page = open(document.createElement(tag));
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    expect([page.componentInstance.asks, layer()?.style.display !== 'none']).toEqual([stays, stays]);
  });

  it('doesn’t keep the page busy while a frame hides its content', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const page = TestBed.createComponent(WaitingPageComponent);
    const zone = TestBed.inject(NgZone);
    // A drawing that queues a microtask makes the zone emit again, which draws again. The limit of
    // 20 turns such an endless loop into a failed test instead of a hanging one.
    let checks = 0;
    // As the app does, but not without end.
    zone.onMicrotaskEmpty.subscribe(() => ++checks < 20 && zone.run(() => page.detectChanges()));
    zone.run(() => page.detectChanges());
    // A timer fires only after the queued microtasks have run, so the count is final by then.
    await new Promise((resolve) => setTimeout(resolve));
    expect(checks).toBeLessThan(20);
  });

  it('goes to its place each time that its frame has been loaded', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const page = TestBed.createComponent(WaitingPageComponent);
    document.body.append(page.nativeElement);
    const places: unknown[] = [];
    for (const isLoaded of [true, false, true]) {
      page.componentInstance.isLoaded = isLoaded;
      page.detectChanges();
      await Promise.resolve();
      // In the second round the frame has taken its content out of the document, so nothing is
      // found and `undefined` is noted. The third round shows that the same element is moved once
      // more.
      places.push(document.querySelector('article')?.parentElement);
    }
    expect(places).toEqual([document.body, undefined, document.body]);
  });

  // The `aside` depends on no condition, so leaving can only hide it, and the next drawing must
  // clear that style.
  it('that stays with its page can be opened again after the user has come back', async () => {
    const page = open(document.createElement('ion-app'));
    const getDisplay = () => document.querySelector<HTMLElement>('aside[overPage]')?.style.display;
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    expect(getDisplay()).toBe('none');
    page.detectChanges();
    expect(getDisplay()).toBe('');
  });

  it('gives the focus back to the tapped button, not to the field that was left for it, as that would open the keyboard', async () => {
    const page = open(document.createElement('ion-app'));
    const show = async (asks: boolean) => {
      page.componentInstance.asks = asks;
      page.detectChanges();
      await page.whenStable();
    };
    // Closes the layer that `open` has shown, so that the test begins without one.
    await show(false);
    const [field, button] = page.nativeElement.querySelectorAll('input, button') as NodeListOf<HTMLElement>;
    field.focus();
    // An iPhone takes the focus from the field, and gives the button none.
    field.blur();
    // `click()` fires the event without moving the focus, so the button can get it back later only
    // because the tap was noticed.
    button.click();
    await show(true);
    expect(layer()!.contains(document.activeElement)).toBe(true);
    await show(false);
    expect(document.activeElement).toBe(button);

    // Nobody has tapped anything when the PIN is asked for.
    field.focus();
    field.blur();
    await show(true);
    await show(false);
    expect(document.activeElement).not.toBe(field);
  });

  it('takes the second tap of a double one when it comes and when it goes', () => {
    // The clock must be faked before the page opens, as the first shield appears then and its time
    // begins to run.
    vi.useFakeTimers();
    const shield = () => document.querySelector('.tap-shield');
    const page = open(document.createElement('ion-app'));
    expect(shield()).not.toBeNull();
    vi.advanceTimersByTime(350);
    expect(shield()).toBeNull();
    // Destroying the page while its layer is open counts as the layer's going, so a new shield
    // appears.
    page.destroy();
    expect(shield()).not.toBeNull();
    vi.advanceTimersByTime(350);
    // The shield also appears for the kit's own alerts.
    document.dispatchEvent(new Event('ionAlertWillDismiss'));
    expect(shield()).not.toBeNull();
    // Lets the last shield go while the clock is still faked; under the real one its timer would
    // never fire.
    vi.advanceTimersByTime(350);
    vi.useRealTimers();
  });
});
