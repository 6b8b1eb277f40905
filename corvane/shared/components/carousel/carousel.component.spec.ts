/*
 * Checks the carousel inside a small page with a two-way binding on `active`. The test first looks
 * at the scroll that opens slide 1, then plays two scroll events against a fake clock and reads
 * the result from the page's own field.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CarouselComponent } from './carousel.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CarouselComponent],
  template: `<kw-carousel [(active)]="active"
    ><p>0</p>
    <p>1</p>
    <p>2</p></kw-carousel
  >`,
})
class PageComponent {
  active = 1;
}

it('a carousel opens at its active slide and reports the one to which the user scrolls', () => {
  vi.useFakeTimers();
  // jsdom computes no layout: the slides are 100 px wide here, after a margin of 16.
  const offset = vi.spyOn(HTMLElement.prototype, 'offsetLeft', 'get').mockImplementation(function (this: HTMLElement) {
    // Gives the slides the offsets 16, 116 and 216, taken from their text.
    return 16 + 100 * Number(this.textContent);
  });
  // The mock moves nothing, so the test sets `scrollLeft` itself further down.
  const scrollTo = (Element.prototype.scrollTo = vi.fn());
  const page = TestBed.createComponent(PageComponent);
  page.detectChanges();
  expect(scrollTo).toHaveBeenCalledWith({ left: 100, behavior: 'instant' });

  const row = page.nativeElement.querySelector('kw-carousel') as HTMLElement;
  // At 190 the slides are 190, 90 and 10 px away, so slide 2 is the nearest.
  for (const place of [130, 190]) {
    row.scrollLeft = place;
    row.dispatchEvent(new Event('scroll'));
    vi.advanceTimersByTime(50);
  }
  // Though 100 ms have passed since the first event, the second one restarted the wait.
  expect(page.componentInstance.active).toBe(1);
  vi.advanceTimersByTime(50);
  expect(page.componentInstance.active).toBe(2);
  offset.mockRestore();
  vi.useRealTimers();
});
