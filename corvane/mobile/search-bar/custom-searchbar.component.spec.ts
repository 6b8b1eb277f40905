/*
 * Drives the search field through real input events on a fake clock and compares what its outputs
 * report. `create` writes all three outputs to one log, so the tests also check their order.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomSearchbarComponent } from './custom-searchbar.component';

describe('CustomSearchbarComponent', () => {
  function create(type: CustomSearchbarComponent['type'] = 'full') {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(CustomSearchbarComponent);
    fixture.componentRef.setInput('type', type);
    const log: unknown[] = [];
    const bar = fixture.componentInstance;
    bar.search.subscribe((text) => log.push(text));
    bar.expand.subscribe(() => log.push('expand'));
    bar.cancel.subscribe(() => log.push('cancel'));
    fixture.detectChanges();
    const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
    // Setting `value` in code fires no event, so the form control learns of the text only from
    // this one.
    const enter = (text: string) => {
      input.value = text;
      input.dispatchEvent(new Event('input'));
    };
    return { fixture, bar, log, input, enter };
  }

  afterEach(() => vi.useRealTimers());

  it('reports the text after a pause, also an unchanged one, and nothing after it is destroyed', () => {
    const { fixture, log, enter } = create();
    enter('к');
    // One millisecond short of the pause, so "к" is replaced by "ко" and never reported.
    vi.advanceTimersByTime(299);
    enter('ко');
    vi.advanceTimersByTime(300);
    enter('ко');
    vi.advanceTimersByTime(300);
    enter('кот');
    // Destroyed within the pause, so "кот" never reaches the log.
    fixture.destroy();
    vi.advanceTimersByTime(300);
    expect(log).toEqual(['ко', 'ко']);
  });

  it('opens on focus, and is emptied when the user cancels', () => {
    const { fixture, bar, log, input, enter } = create('half');
    bar.placeholder = 'Название или ИНН';
    expect(input.placeholder).toBe('Поиск');
    input.dispatchEvent(new Event('focus'));
    fixture.componentRef.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    expect(input.placeholder).toBe('Название или ИНН');

    // The field is still empty, so cancelling clears nothing and no `null` follows.
    bar.onCancel();
    vi.advanceTimersByTime(300);
    expect(log).toEqual(['expand', 'cancel']);

    enter('кот');
    bar.onCancel();
    vi.advanceTimersByTime(300);
    // `cancel` comes at once and the `null` of the cleared field after the pause. "кот" is lost,
    // as the clearing came within its pause.
    expect(log.slice(2)).toEqual(['cancel', null]);
  });
});
