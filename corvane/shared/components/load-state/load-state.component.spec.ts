/*
 * Checks which of its four states the load-state element draws, first from plain flags and then
 * from a `Reading`. A small page owns the inputs and counts the retry events. The tests set the
 * page's fields, draw it and compare the text without any white space, so a wrong state shows up
 * as wrong text.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { LoadStateComponent } from './load-state.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadStateComponent],
  template: `
    <kw-load-state
      emptyText="нет"
      failedText="сбой"
      [loading]="loading"
      [failed]="failed"
      [empty]="empty"
      [of]="reading"
      (retry)="retries = retries + 1"
    >
      содержание <b whenEmpty>создать</b>
    </kw-load-state>
  `,
})
class PageComponent {
  loading = false;
  failed = false;
  empty = false;
  retries = 0;
  reading?: Reading<unknown>;
}

describe('LoadStateComponent', () => {
  // The first two rows also set `empty`, which proves the order: an outline or a failure wins over
  // "none".
  it.each<[string, Partial<PageComponent>, string]>([
    ['an outline while the bank is asked', { loading: true, empty: true }, ''],
    ['a failure, never "none"', { failed: true, empty: true }, 'сбойПовторить'],
    ['"none" and what can be done about it', { empty: true }, 'нетсоздать'],
    ['the content', {}, 'содержание'],
  ])('shows %s', (_, state, text) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(PageComponent);
    Object.assign(fixture.componentInstance, state);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;

    expect(page.textContent.replace(/\s+/g, '').trim()).toBe(text);
    expect(Boolean(page.querySelector('app-skeleton-factory'))).toBe(Boolean(state.loading));
    // Only the failure draws this button. In the other rows nothing is tapped, so the count has to
    // stay 0.
    page.querySelector<HTMLElement>('app-custom-button')?.click();
    expect(fixture.componentInstance.retries).toBe(state.failed ? 1 : 0);
  });

  it.each([
    ['what the page couldn’t do, and the bank’s own words', 'Счёт закрыт', 'сбойСчётзакрыт'],
    ['its words alone when the bank gave none', '', 'сбой'],
  ])('of a reading shows %s, and asks again', (_, reason, text) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(PageComponent);
    // The arrow function below looks this variable up at each call, so a new value changes what
    // the next read gets.
    let bank: Observable<unknown> = throwError(() => ErrorModel.create(reason, 7));
    const reading = (fixture.componentInstance.reading = new Reading(() => bank));
    const page = fixture.nativeElement as HTMLElement;
    const read = () => {
      fixture.detectChanges();
      return page.textContent.replace(/\s+/g, '').trim();
    };

    // Nothing has been read yet. The content would give "содержание", so an empty text means that
    // the outline is drawn.
    expect(read()).toBe('');
    reading.read();
    expect(read()).toBe(text + 'Повторить');
    bank = of([]);
    // The tap reaches `tryAgain()`, which reads again. `of([])` answers at once, so the next
    // drawing already shows the empty state.
    page.querySelector<HTMLElement>('app-custom-button')?.click();
    expect(read()).toBe('нетсоздать');
  });
});
