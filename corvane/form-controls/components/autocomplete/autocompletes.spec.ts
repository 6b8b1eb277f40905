/*
 * Drives the autocomplete components through their drawn elements and checks what the field shows,
 * what the form receives and when. The usual test builds a model, hands it to `draw` and acts
 * through the returned helpers, which send events and redraw at once, while work put off by timers
 * happens in `wait`. Typing and leaving both have delayed effects, so many checks come in pairs,
 * one right after the action and one 500 ms later. A few tests skip that path and call a component
 * or a function directly.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of, throwError } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AddressSuggestionService } from './address-suggestion.service';
import { AutocompleteInputDaDataControlMobileComponent } from './autocomplete-input-da-data-control-mobile.component';
import { DescriptionEditMobileComponent } from './description-edit-mobile.component';
import { ImplicitAutocompleteInputFormControlComponent } from 'corvane/other-front-ends/form-controls/autocomplete/implicit-autocomplete-input-form-control.component';
import { keyExist } from 'corvane/other-front-ends/form-controls/components/autocomplete/key-exist';
import { StringAutocompleteInputFormControlComponent } from './string-autocomplete-input-form-control.component';
import { StringAutocompleteWithDictionaryFormControlComponent } from './string-autocomplete-with-dictionary-form-control.component';
import { StringAutocomplteInputMobileComponent } from './string-autocomplte-input-mobile.component';

/**
 * `onKeyDown` reads `which`, so `key` alone wouldn't be enough. A key that isn't listed here, such
 * as End, is sent without a code.
 */
const keyCodes: Record<string, number> = { Enter: 13, ArrowUp: 38, ArrowDown: 40 };

describe('autocompletes', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    Element.prototype.scrollIntoView = vi.fn(); // jsdom has none
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  });
  afterEach(() => vi.useRealTimers());

  // A function, as the arrow keys write `Selected` into the items and a shared list would carry
  // that into the next test.
  const createItems = () => [
    new SelectItemModel('044525225', 'Сбербанк', 'Москва'),
    new SelectItemModel('044525187', 'ВТБ', 'Москва'),
    new SelectItemModel('046577674', 'Уральский банк', 'Екатеринбург'),
  ];

  function draw<T extends AutocompleteInputFormControlViewModel>(
    model: T,
    component: Type<unknown> = StringAutocompleteInputFormControlComponent,
  ) {
    const fixture = TestBed.createComponent(component);
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const field = element.querySelector<HTMLInputElement>('[role=combobox]')!;
    const queries: string[] = [];
    model.onChageQuery.subscribe((query) => queries.push(query));
    // The asynchronous variant also lets promises settle between the timers, so their results are
    // part of the redraw.
    const wait = async (time: number) => {
      await vi.advanceTimersByTimeAsync(time);
      fixture.detectChanges();
    };
    const send = (event: Event) => {
      field.dispatchEvent(event);
      fixture.detectChanges();
      return event;
    };
    return {
      element,
      field,
      queries,
      wait,
      // Only the event is sent; the document's active element doesn't change.
      enter: () => send(new Event('focus')),
      leave: () => send(new Event('blur')),
      /** An on-screen keyboard, which sends no key codes. */
      type: (text: string) => {
        // Replaces the whole text instead of adding to it. The keyup finds the text that the input
        // event has already reported, so the pair counts as one change.
        field.value = text;
        send(new Event('input'));
        send(new KeyboardEvent('keyup', { keyCode: 229 }));
      },
      press: (key: string) => {
        const init = { key, which: keyCodes[key], keyCode: keyCodes[key], cancelable: true, bubbles: true };
        const down = send(new KeyboardEvent('keydown', init));
        send(new KeyboardEvent('keyup', init));
        // True when the component has used the key itself, as it does with Enter on an open list.
        return down.defaultPrevented;
      },
      pick: (index: number) => {
        element.querySelectorAll<HTMLElement>('[role=option] .text')[index].click();
        fixture.detectChanges();
      },
      rows: () => [...element.querySelectorAll('[role=option] .name')].map(({ textContent }) => textContent),
      highlighted: () => element.querySelector('.is-selected .name')?.textContent,
      isOpen: () => field.getAttribute('aria-expanded') === 'true',
    };
  }

  const create = (value: unknown, options: FormControlOptions = {}, items = createItems()) =>
    new AutocompleteInputFormControlViewModel('Bank', value, items, options);

  it('reports the text once, half a second after the last change, and the present value at once', async () => {
    const { enter, type, press, wait, queries } = draw(create('044525187'));
    enter();
    expect(queries).toEqual(['044525187']);
    type('С');
    // The second text, at 300 ms, starts the pause anew; End leaves the text as it is and doesn't.
    // So the report is due 500 ms after `Сб`: nothing new at 499, the text at 500.
    await wait(300);
    type('Сб');
    press('End');
    await wait(499);
    expect(queries).toHaveLength(1);
    await wait(1);
    expect(queries).toEqual(['044525187', 'Сб']);
  });

  it('goes through the suggestions by keys, without a wrap-around', async () => {
    const { press, wait, highlighted, isOpen, field } = draw(create(null));
    // Enter passes through while the list is closed. ArrowUp from -1 would lead to -2, which is
    // outside the list, so it opens the suggestions without highlighting one.
    expect([press('Enter'), press('ArrowUp'), isOpen(), highlighted()]).toEqual([false, false, true, undefined]);
    // Three steps reach the positions 0, 1 and 2; the fourth would be 3, the length of the list,
    // and is ignored.
    for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowDown']) press(key);
    await wait(0);
    expect([highlighted(), field.getAttribute('aria-activedescendant')?.endsWith('-2')]).toEqual(['Уральский банк', true]);
  });

  it('opens a list to choose from by a tap on its arrow, also while the field shows an error', async () => {
    const model = create(null, { allowInput: false, required: true });
    // Required, empty and touched, the field is in error before the tap.
    model.markAsTouched();
    const { element, field, wait, isOpen } = draw(model);
    element.querySelector<HTMLElement>('.arrow')!.click();
    await wait(0);
    expect([document.activeElement, isOpen()]).toEqual([field, true]);
  });

  it('chooses the first suggestion by Enter and stays closed', async () => {
    const model = create(null, { showTextInsteadRawValue: true, resultValue: 'object' });
    const { enter, type, press, wait, isOpen, field, rows } = draw(model);
    enter();
    type('вт');
    expect(rows()).toEqual(['ВТБ']);
    // Nothing is highlighted, but the typed text makes this a search, so Enter takes position 0
    // instead of -1.
    expect([press('Enter'), isOpen(), field.value]).toEqual([true, false, 'ВТБ']);
    await wait(1000);
    expect([model.CurrentValue, model.getSelectedItem(), model.Description]).toEqual([model.items[1], model.items[1], 'Москва']);
  });

  it('keeps the text when Enter only closes the keyboard', async () => {
    // Both payees have the same name, so only the related number can show that the second one
    // stays chosen.
    const payees = ['7736050003', '7707083893'].map((inn) => new SelectItemModel('ООО «Альфа»', 'ООО «Альфа»', inn, undefined, inn));
    const payee = create('', { allowInput: true, resultValue: 'object' }, payees);
    const { enter, pick, press, type, leave, wait, isOpen } = draw(payee);
    enter();
    pick(1);
    leave();
    await wait(500);
    enter();
    expect([isOpen(), press('Enter'), isOpen(), payee.getSelectedItem()?.RelatedData]).toEqual([true, true, false, '7707083893']);
    // This text is part of both names, yet Enter must not take the first one, as free text is a
    // value here.
    type('Аль');
    press('Enter');
    expect(payee.CurrentValue).toMatchObject({ Value: 'Аль' });

    // Where a choice is required, Enter takes the first item only during a search. Nothing has
    // been typed here, so the old value stays, although another item heads the list.
    const bank = create('044525187');
    const search = draw(bank);
    search.enter();
    search.press('Enter');
    expect(bank.CurrentValue).toBe('044525187');
  });

  it('filters a list that comes while the user types', async () => {
    const model = create(null, {}, []);
    const { enter, type, wait, rows } = draw(model);
    enter();
    type('вт');
    // The list arrives after the text, so the filter has to apply to new items as well: one row of
    // three is left.
    model.setItems(createItems());
    await wait(0);
    expect(rows()).toEqual(['ВТБ']);
  });

  it('gives a free text to the form with every character, and the matching suggestion when the user leaves', async () => {
    const model = create('', { allowInput: true, resultValue: 'object' });
    const { enter, type, leave, wait, field } = draw(model);
    enter();
    type('Новый банк');
    // No pause has passed: the form gets free text with the input event, and only the query waits.
    expect(model.CurrentValue).toMatchObject({ Value: 'Новый банк' });
    expect(model.Control.touched).toBe(false);
    // Blanks around the text and the case of its letters don't count when it is matched on
    // leaving. `toBe` then asks for the very object in the list.
    type(' втб ');
    leave();
    expect(model.CurrentValue).toBe(model.items[1]);
    await wait(500);
    expect([field.value, model.CurrentValue]).toEqual(['044525187', model.items[1]]);
  });

  it('keeps the typed text where suggestions may not replace it, and a chosen suggestion until its text changes', async () => {
    const model = create('', { allowInput: true, resultValue: 'object', setSelectedItemWhenUnfocused: false });
    const { enter, type, pick, leave, wait } = draw(model);
    enter();
    type('ВТБ');
    leave();
    await wait(500);
    // A suggestion has this name, but the value stays the typed text and doesn't become that
    // item's code.
    expect(model.CurrentValue).toMatchObject({ Value: 'ВТБ', Name: 'ВТБ' });
    enter();
    // Emptying the text brings back the full list; filtered by the old text, it would have no
    // third row to pick.
    type('');
    pick(2);
    leave();
    await wait(500);
    // The chosen item is no longer in the list, and a visit without typing must not drop it.
    model.setItems([]);
    enter();
    leave();
    await wait(500);
    expect(model.CurrentValue).toMatchObject({ Value: '046577674', Description: 'Екатеринбург' });
  });

  it('keeps a typed name, and leaves a choice as it is, when the list comes anew and the user only looks into the field', async () => {
    const createPayees = (name = 'Лес') => ['1', '2'].map((id) => new SelectItemModel(id, name, `ИНН ${id}`, undefined, { id }));
    const options = { allowInput: true, resultValue: 'object', showTextInsteadRawValue: true, setSelectedItemWhenUnfocused: false };
    // First a free text that equals the name of both payees, then the second payee itself. Neither
    // may be swapped for the first match when the list comes anew, nor lost when the names in it
    // change to `Поле`.
    for (const choice of [new SelectItemModel('Лес', 'Лес'), createPayees()[1]]) {
      const model = create(choice, options, createPayees());
      const { enter, leave, wait } = draw(model);
      const given = vi.fn();
      model.ValueChanges.subscribe(given);
      for (const name of ['Лес', 'Поле']) {
        model.setItems(createPayees(name));
        await wait(0);
        enter();
        leave();
        await wait(500);
      }
      expect(given).not.toHaveBeenCalled();
    }
  });

  it('tells the form which of two suggestions with the same text the user has chosen', async () => {
    const payees = ['DE89', 'TR33'].map((account) => new SelectItemModel('LAMPS LTD', 'LAMPS LTD', account, undefined, account));
    const model = create('', { allowInput: true }, payees);
    const { enter, pick, leave, wait } = draw(model);
    const chosen: unknown[] = [];
    // Both items give the form the same string, so the value can't show a switch between them. The
    // report has to come anyway, with `getSelectedItem` already up to date.
    model.ValueChanges.subscribe(() => chosen.push(model.getSelectedItem()?.RelatedData));
    for (const index of [1, 0]) {
      enter();
      pick(index);
      leave();
      await wait(500);
    }
    expect(chosen).toEqual(['TR33', 'DE89']);
  });

  it('asks for more letters until the form has searched for the text', async () => {
    const options = { allowInput: true, offDefaultSearch: true, showSignList: true, signListMessage: 'Введите минимум 3 символа' };
    const model = new AutocompleteInputFormControlViewModel('Swift', '', [], options);
    const { element, enter, type, wait } = draw(model);
    enter();
    type('zz');
    expect(element.textContent).toContain('Введите минимум 3 символа');
    type('zzz');
    // Marks the search for this text as done. Until then an empty list asks for more letters;
    // afterwards it means that nothing was found.
    model.SearchedText = 'zzz';
    await wait(0);
    expect(element.textContent).toContain('Ничего не найдено');
  });

  it('drops a search without a choice, in the form at once and in the field after the pause', async () => {
    const model = create('044525187');
    const { enter, type, leave, wait, field } = draw(model);
    enter();
    leave();
    await wait(500);
    expect([model.CurrentValue, model.Control.dirty]).toEqual(['044525187', false]);
    enter();
    type('Сберб');
    // The old choice survives while the user searches. Leaving without a new one empties the
    // form's value at once, but the text stays in the field for 500 ms more.
    expect(model.CurrentValue).toBe('044525187');
    leave();
    expect([model.CurrentValue, field.value]).toEqual(['', 'Сберб']);
    await wait(500);
    expect(field.value).toBe('');
  });

  it('accepts a tap that comes after the blur, and changes nothing when the app goes to the background', async () => {
    const model = create(null);
    const { enter, type, leave, pick, wait, field, isOpen } = draw(model);
    enter();
    leave();
    // At 300 ms the list must still be there to take the tap, and the rest of the delayed leaving
    // must not undo the choice.
    await wait(300);
    pick(0);
    await wait(500);
    expect([model.CurrentValue, field.value]).toEqual(['044525225', '044525225']);

    enter();
    type('у');
    leave();
    // Tells this blur from a real one: the app has been hidden. It has to stop the delayed
    // leaving, so that even a second later the text and the open list are as they were.
    document.dispatchEvent(new Event('visibilitychange'));
    await wait(1000);
    expect([field.value, isOpen()]).toEqual(['у', true]);
  });

  it('shows the name as soon as the list has come, and is empty again when the form clears it', async () => {
    const model = create('044525187', { showTextInsteadRawValue: true }, []);
    const { field, wait } = draw(model);
    // The list is still empty, so the code is all there is to show.
    expect(field.value).toBe('044525187');
    model.setItems(createItems());
    await wait(0);
    // The name is a matter of the screen: the control keeps the code and isn't marked as changed.
    expect([field.value, model.Control.value, model.Control.dirty]).toEqual(['ВТБ', '044525187', false]);
    model.setDescription('Москва');
    model.resetValue();
    await wait(0);
    expect([field.value, model.Description, model.Control.touched]).toEqual(['', '', false]);
  });

  // The last two codes are those of Cyrillic characters, not of keys. The run from а to я ends at
  // 1103, so a check of that range alone would miss ё at 1105.
  it.each([
    ['Backspace', 8, true],
    ['Enter', 13, false],
    ['a letter', 90, true],
    ['a function key', 112, false],
    ['я', 1103, true],
    ['ё', 1105, true],
  ])('knows whether %s writes', (_, code, writes) => expect(keyExist(code)).toBe(writes));

  it('groups and filters the suggestions', async () => {
    const items = createItems();
    // The city becomes the group, so the first two items share one caption and the third has its
    // own.
    items.forEach((item) => (item.GroupName = item.Description ?? ''));
    const options = { enableGroupingOptions: true, enableFiltering: true, updateQueryOnInputEvent: true, showTextInsteadRawValue: true };
    const { element, enter, type, wait, rows } = draw(create('', options, items));
    const captions = () => [...element.querySelectorAll('.caption')].map(({ textContent }) => textContent);
    enter();
    expect([captions(), rows().length]).toEqual([['Москва', 'Екатеринбург'], 3]);
    // One item is left in each group, so both captions stay.
    type('банк');
    await wait(500);
    expect([captions(), rows()]).toEqual([
      ['Москва', 'Екатеринбург'],
      ['Сбербанк', 'Уральский банк'],
    ]);
    type('нет');
    expect(element.textContent).toContain('Ничего не найдено');
  });

  it('draws a hundred suggestions, and others when the user scrolls', () => {
    const items = Array.from({ length: 150 }, (_, index) => new SelectItemModel(index, `Город ${index}`));
    const input = TestBed.createComponent(StringAutocomplteInputMobileComponent).componentInstance;
    input.options = items;
    const names = () => [input.LimitedItems[0].Name, input.LimitedItems.length];
    expect(names()).toEqual(['Город 0', 100]);
    for (const report of [
      { percent: 60, y: 5 },
      { percent: 80, y: -5 },
      { percent: 80, y: 5 },
      { percent: 80, y: 5 },
    ])
      input.onScrollList(report);
    // The four reports have moved the window by two, from 0 through 99 to 2 through 101. The five
    // steps back must then stop at 0 and not go below it.
    expect(names()).toEqual(['Город 2', 100]);
    for (let step = 0; step < 5; step++) input.onScrollList({ percent: 10, y: -5 });
    expect(names()).toEqual(['Город 0', 100]);
  });

  it('shortens a long text on the screen only', () => {
    const input = TestBed.createComponent(StringAutocomplteInputMobileComponent);
    input.detectChanges();
    // jsdom does no layout, so widths have to be made up. At ten pixels a character the field of
    // 100 holds ten: `Ромашка` needs 70 and fits, while the longer name needs 180 and is cut to
    // `Ромашка...`, which is exactly 100.
    const width = vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockImplementation(function (this: HTMLElement) {
      return (this.textContent ?? '').length * 10;
    });
    vi.spyOn(input.componentInstance.queryInputElem!.nativeElement, 'clientWidth', 'get').mockReturnValue(100);
    const shorten = (text: string) => {
      // Has to run first, as the two properties read below it are its results.
      const shown = input.componentInstance.applyTextTruncation(text);
      return [shown, input.componentInstance.fullName, input.componentInstance.truncatedText];
    };
    expect(shorten('Ромашка')).toEqual(['Ромашка', 'Ромашка', false]);
    expect(shorten('Ромашка и партнёры')).toEqual(['Ромашка...', 'Ромашка и партнёры', true]);
    // The shortened text comes back in as if it were new, and the full name must survive that.
    expect(shorten('Ромашка...')).toEqual(['Ромашка...', 'Ромашка и партнёры', true]);
    expect(shorten('Ромашки')).toEqual(['Ромашки', 'Ромашки', false]);
    // The spy sits on a prototype that other tests share.
    width.mockRestore();
  });

  it('in the web style marks and matches by the exact value', async () => {
    const model = create('', { allowInput: true });
    const { enter, type, leave, wait } = draw(model, ImplicitAutocompleteInputFormControlComponent);
    enter();
    // The blank at the end makes this a different text from the suggestion's name, so it isn't
    // matched and reaches the form with its blank.
    type('ВТБ ');
    leave();
    await wait(500);
    expect(model.CurrentValue).toBe('ВТБ ');
  });

  it('lets the user add, change and delete saved payment purposes', async () => {
    const purpose = new PaymentPurposeModel({ id: 7, purpose: 'Аренда' }, 'purpose');
    const changes = new BehaviorSubject(false);
    const getPaymentPurpose = vi.fn(() => of([purpose]));
    const actions = { handleContragentAction: vi.fn() };
    // Must come before the component is created, as TestBed takes no overrides once it has built
    // its injector.
    TestBed.overrideProvider(DictionaryService, { useValue: { _isDictionaryListChange$: changes, getPaymentPurpose } });
    TestBed.configureTestingModule({ providers: [{ provide: DescriptionActionService, useValue: actions }] });

    const fixture = TestBed.createComponent(StringAutocompleteWithDictionaryFormControlComponent);
    fixture.componentRef.setInput('model', create('', { allowInput: true }, []));
    fixture.componentRef.setInput('withDictionaryModeConfig', { withEditAction: true });
    // Draws twice, as what the timers and promises of the first drawing bring is visible only
    // after another.
    const refresh = async () => {
      fixture.detectChanges();
      await vi.advanceTimersByTimeAsync(0);
      fixture.detectChanges();
    };
    await refresh();
    const element: HTMLElement = fixture.nativeElement;
    element.querySelector('textarea, input')!.dispatchEvent(new Event('focus'));
    await refresh();
    const buttons = [...element.querySelectorAll<HTMLElement>('[role=option] button')];
    expect(buttons.map((button) => button.getAttribute('aria-label'))).toEqual(['Изменить']);
    buttons[0].click();
    expect(actions.handleContragentAction).toHaveBeenCalledWith('update', purpose, DescriptionEditMobileComponent);
    // The signal of a changed dictionary loads the purposes again; the first of the two calls
    // belongs to the start.
    changes.next(true);
    expect(getPaymentPurpose).toHaveBeenCalledTimes(2);
  });

  it('suggests addresses with their parts, and lets the user type when the service fails', async () => {
    const address = { value: 'г Москва, ул Тверская', data: { postal_code: '101000', street: 'Тверская' } };
    const find = vi.fn().mockReturnValue(of([address]));
    TestBed.configureTestingModule({ providers: [{ provide: AddressSuggestionService, useValue: { find } }] });
    // `fiasId` comes back in the query as `locations`, and `daData` adds its bound next to it.
    const options = { useAdressWithPostIndex: true, fiasId: 'moscow', daData: { to_bound: { value: 'street' } } };
    const model = new AutocompleteInputDaDataFormControlViewModel('Address', null, [], options);
    const { enter, type, pick, leave, wait } = draw(model, AutocompleteInputDaDataControlMobileComponent);
    enter();
    type('тв');
    await wait(500);
    // Two letters are one short of the least length, so the pause ends without a request.
    expect(find).not.toHaveBeenCalled();
    type('твер');
    await wait(500);
    expect(find).toHaveBeenCalledWith({ query: 'твер', count: 10, locations: [{ fias_id: 'moscow' }], to_bound: { value: 'street' } });
    pick(0);
    expect(model.CurrentValue).toMatchObject({ Value: '101000, г Москва, ул Тверская', RelatedData: address.data });

    find.mockReturnValue(throwError(() => new Error('offline')));
    enter();
    type('г Тверь, 1');
    await wait(500);
    leave();
    await wait(500);
    // The failed search ends as an empty list, so the typed address itself is the value and the
    // loading mark is gone.
    expect([model.CurrentValue.Value, model.Loading]).toEqual(['г Тверь, 1', false]);
  });
});
