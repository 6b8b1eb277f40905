/*
 * Tests the select controls through the rendered page: each test builds a view model, draws a
 * control for it, taps elements and compares the model's value with what is on screen. `draw`
 * returns the helpers for this. They look elements up anew at each call, because a render may
 * replace them.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomSrcOptions } from 'corvane/app/custom-options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CustomSelectFormControlComponent } from './custom-select-form-control.component';
import { SelectButtonFormControlComponent } from './select-button-form-control.component';
import { SelectFormControlComponent as WebSelectFormControlComponent } from 'corvane/other-front-ends/form-controls/select/select-form-control.component';

describe('selects', () => {
  beforeEach(() =>
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideNoopAnimations(), provideTranslateService()] }),
  );

  // Makes new objects at each call, so no test sees another's changes. The first name contains
  // markup for the test of sanitising; the third option is disabled and has no description.
  const createItems = () => [
    new SelectItemModel('1', 'Один <b>счёт</b><img src=x onerror=alert(1)>', 'первый'),
    new SelectItemModel('2', 'Два', 'второй'),
    new SelectItemModel('3', 'Три', undefined, undefined, undefined, true),
  ];

  function draw(component: Type<unknown>, model: FormControlViewModel) {
    const fixture = TestBed.createComponent(component);
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    // Renders after the click, so the next line can check the result. A missing element throws
    // here and fails the test.
    const tap = (target: Element | null | undefined) => {
      (target as HTMLElement).click();
      fixture.detectChanges();
    };
    return {
      tap,
      // Needed after a change to the model from outside, as only `tap` renders by itself.
      refresh: () => fixture.detectChanges(),
      field: () => element.querySelector('[role=combobox]')!,
      // Searches the whole document, so it doesn't matter where the sheet is attached. An empty
      // array means that the sheet is closed.
      rows: () => [...document.querySelectorAll('modal-layer-for-keyboard [role=option]')],
      find: (selector: string) => element.querySelector(selector),
      findAll: (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)],
    };
  }

  const createModel = (value?: unknown, options?: FormControlOptions) =>
    new SelectFormControlViewModel('Kind', value, createItems(), options);
  // Line breaks and indents of the templates collapse to single spaces.
  const textOf = (element: Element) => element.textContent!.trim().replace(/\s+/g, ' ');

  it('chooses from the sheet: the form gets the value, the field the name, and a disabled option refuses', () => {
    const model = createModel(null, { placeholder: 'Выберите' });
    const { tap, field, rows } = draw(CustomSelectFormControlComponent, model);
    expect(textOf(field())).toBe('Выберите');

    tap(field());
    // The disabled third option leaves the value at null and the sheet open, with its 3 rows.
    tap(rows()[2]);
    expect([model.CurrentValue, rows().length]).toEqual([null, 3]);
    // An allowed choice closes the sheet, hence 0 rows, and marks the control as touched.
    tap(rows()[1]);
    expect([model.CurrentValue, model.Control.touched, textOf(field()), rows().length]).toEqual(['2', true, 'Два', 0]);

    tap(field());
    expect(rows().map((row) => row.classList.contains('is-selected'))).toEqual([false, true, false]);
  });

  it.each([
    [{ showDescription: true }, ['Два', 'второй']],
    [{ showDescription: false }, ['Два']],
  ])('with %j shows %j for a value that the form writes', (options, texts) => {
    const model = createModel(null, options);
    const { field, refresh } = draw(CustomSelectFormControlComponent, model);
    // The value comes from the model and not from a tap, so the name and description must be found
    // by the value '2' alone.
    model.setValue('2');
    refresh();
    expect([...field().children].map(textOf)).toEqual(texts);
  });

  it('shows names as sanitised markup', () => {
    const { find } = draw(CustomSelectFormControlComponent, createModel('1'));
    // The `b` element shows that the name is read as markup, the missing `img` that it is
    // sanitised.
    expect([find('b')?.textContent, find('img')]).toEqual(['счёт', null]);
  });

  it('follows a new list and can be cleared without opening', () => {
    const model = createModel('2', { isAllowClear: true, placeholder: 'Выберите' });
    const { tap, field, rows, find, refresh } = draw(CustomSelectFormControlComponent, model);
    // Another object with the same value '2': the choice is looked up in the present list, so the
    // field shows the new name.
    model.ListItems = [new SelectItemModel('2', 'Двойка')];
    refresh();
    expect(textOf(field())).toBe('Двойка');
    tap(find('[aria-label="Очистить"]'));
    // The 0 rows show that clearing didn't open the sheet. The focus is on the field, as the clear
    // button is gone.
    expect([model.CurrentValue, textOf(field()), rows().length, document.activeElement]).toEqual([null, 'Выберите', 0, field()]);
  });

  it('stays as it is while it is read-only', () => {
    const model = createModel('1', { readonly: true, isAllowClear: true });
    const { tap, field, rows, find } = draw(CustomSelectFormControlComponent, model);
    tap(field());
    // Read-only wins over `isAllowClear`: the sheet doesn't open and there is no clear button.
    expect([rows().length, find('[aria-label="Очистить"]')]).toEqual([0, null]);
  });

  it('searches long lists, also for a number written in groups', async () => {
    // Comes before drawing, so that the timers of the components run on the fake clock.
    vi.useFakeTimers();
    // Twelve options are more than the ten that a list may have without a search field.
    const items = Array.from({ length: 12 }, (_, index) => new SelectItemModel(index, `40702 810 5 0000 000${1000 + index}`));
    const { tap, field, rows, refresh } = draw(CustomSelectFormControlComponent, new SelectFormControlViewModel('Account', null, items));
    tap(field());
    const search = document.querySelector<HTMLInputElement>('app-custom-searchbar input')!;
    // Without spaces, the name with index 7 ends in 00000001007, which contains this query; the
    // other names end in different numbers.
    search.value = '0000001007';
    search.dispatchEvent(new Event('input'));
    await vi.advanceTimersByTimeAsync(300);
    refresh();
    expect(rows().map(textOf)).toEqual(['40702 810 5 0000 0001007']);
    // The fake clock is global and would stay for the tests that follow.
    vi.useRealTimers();
  });

  it('draws the first hundreds of a very long list, with the choice among them, and goes on from the last one', async () => {
    // The choice 250 lies beyond the first 100 rows. `SelectFieldComponent` therefore starts with
    // 100 + 250 = 350 rows, enough to include it.
    const items = Array.from({ length: 900 }, (_, index) => new SelectItemModel(index, `${index}`));
    const { tap, field, rows } = draw(CustomSelectFormControlComponent, new SelectFormControlViewModel('Country', 250, items));
    tap(field());
    // The sheet moves the focus in a timeout after opening, so the test has to wait for it.
    await vi.waitFor(() => expect(rows().indexOf(document.activeElement!)).toBe(250));
    expect(rows()[250].getAttribute('aria-selected')).toBe('true');

    const { length } = rows();
    expect(length).toBeLessThan(items.length);
    tap(document.querySelector('modal-layer-for-keyboard .more'));
    // `length` was read before the tap, so it is the index of the first added row, which gets the
    // focus.
    await vi.waitFor(() => expect(document.activeElement).toBe(rows()[length]));
  });

  it('shows few options as buttons, one of them active', () => {
    const model = createModel('1', { label: 'Когда' });
    const { tap, findAll, refresh } = draw(SelectButtonFormControlComponent, model);
    const active = () => findAll('button').map(({ className }) => className);
    expect(active()).toEqual(['is-active', '', 'is-disabled']);
    tap(findAll('button')[1]);
    // A click on the disabled button has no effect, so '2' remains the value.
    tap(findAll('button')[2]);
    expect([model.CurrentValue, active()]).toEqual(['2', ['', 'is-active', 'is-disabled']]);
    model.setReadonly(true);
    // Passes the read-only state on to the buttons before the next tap.
    refresh();
    tap(findAll('button')[0]);
    expect(model.CurrentValue).toBe('2');
  });

  it('lets the user choose several options in the web style, and marks a required field without options', () => {
    // With this setting on, an empty list gives an error of its own. Once there are options, only
    // the `required` error remains.
    const options = vi.spyOn(CustomSrcOptions.Instance, 'getProperties').mockReturnValue(true);
    const empty = new SelectFormControlViewModel('Kind', null, [], { required: true });
    const single = draw(WebSelectFormControlComponent, empty);
    expect(empty.Control.errors).toMatchObject({ optionsvalidator_Kind: true });
    empty.ListItems = createItems();
    single.refresh();
    expect(empty.Control.errors).toEqual({ required: true });
    options.mockRestore();

    const model = createModel(null, { multi: true, showSelectAll: true });
    const { tap, field, rows } = draw(WebSelectFormControlComponent, model);
    tap(field());
    tap(rows()[1]);
    tap(rows()[0]);
    // The values stand in the order of the taps, not of the list.
    expect(model.CurrentValue).toEqual(['2', '1']);
    const all = document.querySelector('select-all button');
    // Both enabled options are chosen already, so the first tap removes them. The second chooses
    // them again, now in list order and without the disabled '3'.
    tap(all);
    expect(model.CurrentValue).toEqual([]);
    tap(all);
    expect(model.CurrentValue).toEqual(['1', '2']);
  });
});
