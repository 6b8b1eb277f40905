/*
 * Checks the menu of actions and the status label by the elements they draw. The menu is filled
 * through `initialize`, as an opener would do it, and its two outputs are recorded in one list to
 * check their order as well.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { ContextMenuComponent } from './context-menu.component';
import { StatusComponent } from './status.component';

describe('ContextMenuComponent', () => {
  function create() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(ContextMenuComponent);
    const menu = fixture.componentInstance;
    // The three actions differ in what they have: an icon, a description, neither.
    const items = [{ Title: 'Печать', CssClass: 'print' }, { Title: 'Копировать', Description: 'Новый документ' }, { Title: 'Удалить' }];
    // Has to come before the first drawing, or there would be no buttons to collect.
    menu.initialize(items);
    fixture.detectChanges();
    return { menu, items, rows: [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[] };
  }

  it('draws each action with what it has', () => {
    const { rows } = create();

    expect(rows.map((row) => !!row.querySelector('.list-item_last'))).toEqual([false, false, true]);
    expect(rows.map((row) => !!row.querySelector('.list-item__icon'))).toEqual([true, false, false]);
    // The description's element is there for each row, hence empty texts and not undefined.
    expect(rows.map((row) => row.querySelector('.list-item__description')?.textContent)).toEqual(['', 'Новый документ', '']);
  });

  it('hands over the chosen action and closes', () => {
    const { menu, items, rows } = create();
    // One list for both outputs, so that a `cancel` before the `submit` would fail the test.
    const heard: unknown[] = [];
    menu.submit.subscribe((item) => heard.push(item));
    menu.cancel.subscribe(() => heard.push('closed'));

    rows[1].click();

    expect(heard).toEqual([items[1], 'closed']);
  });
});

describe('StatusComponent', () => {
  it.each([
    ['исполнен', 'Исполнен'],
    ['', undefined],
    [undefined, undefined],
  ])('shows %j', (caption, expected) => {
    // The key is set in each case. Without a caption the label is missing altogether, and the text
    // read from it is undefined.
    const fixture = TestBed.createComponent(StatusComponent);
    fixture.componentRef.setInput('status', 'accept');
    fixture.componentRef.setInput('caption', caption);
    fixture.detectChanges();

    expect(fixture.nativeElement.querySelector('.status.accept')?.textContent).toBe(expected);
  });
});
