import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { LoadStateComponent } from './load-state.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadStateComponent],
  template: `
    <kw-load-state emptyText="нет" failedText="сбой" [loading]="loading" [failed]="failed" [empty]="empty" (retry)="retries = retries + 1">
      содержание <b whenEmpty>создать</b>
    </kw-load-state>
  `,
})
class PageComponent {
  loading = false;
  failed = false;
  empty = false;
  retries = 0;
}

describe('LoadStateComponent', () => {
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
    page.querySelector<HTMLElement>('app-custom-button')?.click();
    expect(fixture.componentInstance.retries).toBe(state.failed ? 1 : 0);
  });
});
