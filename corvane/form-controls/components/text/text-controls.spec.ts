/*
 * Checks the text fields from the outside: each test draws a component with its inputs, acts on
 * the DOM element and compares what the field shows with what the model or form control holds. A
 * shared helper draws the component, and the tests call its refresh after an action whose effect
 * on the template they want to read. Typing goes through Typist, while pasting is imitated by a
 * hand-made event.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { Masks, RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { Typist } from 'corvane/form-controls/components/mask/typing.testing';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomInputComponent } from './custom-input.component';
import { SearchFormControlComponent } from './search-form-control.component';
import { TextFormMobileControlComponent } from './text-form-mobile-control.component';

describe('text controls', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] }));

  // The inputs are set before the first detectChanges, so that ngOnInit already finds them. The
  // element is put into the document because a detached one can't take the focus. The input is
  // looked up once, so a test may keep using it only as long as the template doesn't create
  // another.
  function draw<T>(component: Type<T>, inputs: object) {
    const fixture = TestBed.createComponent(component);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    return { element, field: element.querySelector('input')!, refresh: () => fixture.detectChanges() };
  }

  // A null in the third column means that the attribute is absent. The mask of the third row
  // accepts letters, so it must not lead to the numeric keyboard.
  it.each<[string, FormControlOptions, inputmode: string | null, autocomplete: string]>([
    ['a name', {}, null, 'off'],
    ['an INN', { kwMask: { mask: Masks.inn } }, 'numeric', 'off'],
    ['a KBK with letters', { kwMask: { mask: '@@@' } }, null, 'off'],
    ['a document number', { regexpReplaceMask: RegexpReplaceMasks.onlyDigits }, 'numeric', 'off'],
    ['a phone', { inputType: 'tel' }, 'tel', 'tel'],
    ['a code from an SMS', { inputMode: 'numeric', autocomplete: 'one-time-code' }, 'numeric', 'one-time-code'],
  ])('offers the right keyboard for %s', (_, options, inputmode, autocomplete) => {
    const { field } = draw(TextFormMobileControlComponent, { model: new TextFormControlViewModel('Text', '', options) });
    expect([field.getAttribute('inputmode'), field.getAttribute('autocomplete')]).toEqual([inputmode, autocomplete]);
  });

  // The last row is valid and touched, yet gets no mark: being required or having a maximum length
  // doesn't count as a check of the content.
  it.each<[string, FormControlOptions, string, mark: string | undefined]>([
    ['a right value', { regexp: '\\d+' }, '123', 'valid'],
    ['a wrong value', { regexp: '\\d+' }, 'abc', 'invalid'],
    ['a value that nobody checks', { required: true, maxLength: 9 }, '123', undefined],
  ])('marks %s', (_, options, value, mark) => {
    const model = new TextFormControlViewModel('Text', value, options);
    // Without this the icon getter returns undefined, whatever the value is.
    model.markAsTouched();
    const { element } = draw(TextFormMobileControlComponent, { model });
    // The mark is the part after the last underscore in the icon's second class. When no icon is
    // drawn, the chain ends in undefined, as the last row expects.
    expect(element.querySelector('svg[class*=icon_]')?.classList[1]?.split('_').pop()).toBe(mark);
  });

  it('shows a password and hides it again', () => {
    const { element, field, refresh } = draw(TextFormMobileControlComponent, {
      model: new TextFormControlViewModel('Pin', '1', { inputType: 'password' }),
    });
    // Starts with the type before any tap; the two taps then add the shown and the hidden state.
    const types = [field.type];
    for (let tap = 0; tap < 2; tap++) {
      element.querySelector('button')!.click();
      refresh();
      types.push(field.type);
    }
    expect(types).toEqual(['password', 'text', 'password']);
  });

  // Spaces may belong to a password, so only the other kinds of text are trimmed.
  it.each<[string, FormControlOptions, string]>([
    ['a name without the spaces around it', {}, 'Анна Кравцова'],
    ['a password as it was typed', { inputType: 'password' }, ' Анна Кравцова '],
  ])('gives the form %s', (_, options, expected) => {
    const model = new TextFormControlViewModel('Text', '', options);
    const { field } = draw(TextFormMobileControlComponent, { model });
    new Typist(field).type(' Анна Кравцова ');
    // Trimming happens on leaving the field, not during typing, so the comparison has to come
    // after this.
    field.blur();
    expect([field.value, model.CurrentValue]).toEqual([expected, expected]);
  });

  it('replaces the whole query by a paste, but never in a read-only field', () => {
    const model = new TextFormControlViewModel('Search', 'старый запрос', { withClear: true, maxLength: 7 });
    const { element, field, refresh } = draw(SearchFormControlComponent, { model });
    // Returns whether the component handled the paste itself. The event must be cancelable, or
    // defaultPrevented would stay false even after preventDefault.
    const paste = (text: string) => {
      const event = new Event('paste', { cancelable: true });
      Object.assign(event, { clipboardData: { getData: () => text } });
      field.dispatchEvent(event);
      refresh();
      return event.defaultPrevented;
    };
    // Trimming leaves 12 characters, and the maximum length of 7 then cuts them to the first word.
    // The old query is gone, not extended.
    expect([paste('  Ромашка и Ко '), model.CurrentValue]).toEqual([true, 'Ромашка']);
    // An empty text is left to the browser, and the query stays as it was.
    expect(paste('')).toBe(false);
    element.querySelector('button')!.click();
    refresh();
    // The button disappears together with the value that it cleared.
    expect([model.CurrentValue, element.querySelector('button')]).toEqual([null, null]);
    model.setReadonly(true);
    expect([paste('Лютик'), model.CurrentValue]).toEqual([false, null]);
  });

  it('gives a form control without a view model the phone mask and shows its errors', () => {
    // The pattern is tested against the control's value, which holds bare digits, not against the
    // formatted text in the field.
    const control = new FormControl('', [filledIn, Validators.pattern(/^79/)]);
    const { element, field, refresh } = draw(CustomInputComponent, { control, type: 'tel', error: 'Укажите телефон' });
    control.markAsTouched();
    // Redraws before reading, since the message reaches the DOM only with change detection.
    const message = () => (refresh(), element.textContent!.trim());
    expect(message()).toBe('Укажите телефон');
    new Typist(field).type('8121234567');
    // The mask adds the leading 7, so the value starts with 78 and fails the pattern; the message
    // changes from the required one to the format one.
    expect([field.value, control.value, message()]).toEqual(['+7 (812) 123-45-67', '78121234567', 'Неправильный формат поля']);
    // Selecting everything makes the new number replace the old one. It becomes 79161234567, which
    // fits the pattern.
    new Typist(field).selectAll().type('9161234567');
    expect(message()).toBe('');
  });
});
