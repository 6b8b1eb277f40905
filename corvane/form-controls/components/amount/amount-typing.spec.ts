/*
 * Plays a user's keystrokes, pastes and focus changes against an amount field and checks the text
 * with its caret, the number in the model and the control's validity. The tests get their field
 * from `open`, which ties a fresh view model to a minimal component and hands back a `Typist` for
 * it. Two tables run typing and pasting through that path; the tests after them cover selection,
 * leaving the field and an amount without fractions. Timers are faked, so whatever the field puts
 * off runs when a test says so.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';

import { Typist } from 'corvane/form-controls/components/mask/typing.testing';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AmountFormControlBaseComponent } from './amount-form-control-base.component';
import { WrittenTextDirective } from './written-text.directive';

/**
 * `WrittenTextDirective` ignores the change callback it is given, so typed text reaches the
 * control through the inherited handlers bound here. Without them the field would show the text
 * and the model would stay as it was.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ReactiveFormsModule, WrittenTextDirective],
  template: `<input
    writtenText
    [formControl]="model!.Control"
    (input)="formattingInputValue($event)"
    (keydown)="deleteCahrAfterDeleteSpace($event)"
    (focus)="onfocus($event)"
    (blur)="onblur($event)"
  />`,
})
class AmountFieldComponent extends AmountFormControlBaseComponent {}

describe('typing an amount', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  });
  afterEach(() => vi.useRealTimers());

  function open(value?: number, options?: FormControlOptions) {
    const fixture = TestBed.createComponent(AmountFieldComponent);
    // `options` come last, so a case may override `required`; without that an empty amount is
    // invalid.
    const model = new AmountFormControlViewModel('Amount', value, { required: true, ...options });
    fixture.componentInstance.model = model;
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    const hand = new Typist(field);
    // Finishes what the set-up has put off, so that it can't move the caret in the middle of a
    // case.
    vi.runAllTimers();
    return { model, field, hand };
  }

  // The bar in a view marks the caret. 1234567 is shown as `1 234 567`, so `moveTo(3)` stands
  // behind the 2. Typing 9 there makes 12934567, and the caret has to stay behind the 9 although
  // the groups shift: `12 9|34 567`.
  it.each<[string, number | undefined, (hand: Typist) => Typist, view: string, amount: number | null]>([
    ['groups the digits', undefined, (hand) => hand.type('1234567'), '1 234 567|', 1234567],
    ['reads a point as a comma', undefined, (hand) => hand.type('12.5'), '12,5|', 12.5],
    ['keeps two digits of a fraction', undefined, (hand) => hand.type('1,239'), '1,23|', 1.23],
    ['takes the first sign of a thousand back', undefined, (hand) => hand.type('1,234.567'), '1 234,56|', 1234.56],
    ['takes both signs of a million back', undefined, (hand) => hand.type('1.234.567,8'), '1 234 567,8|', 1234567.8],
    ['keeps the kopecks when a finger slips', undefined, (hand) => hand.type('1,234,.'), '1,23|', 1.23],
    ['begins with a comma', undefined, (hand) => hand.type(',5'), '0,5|', 0.5],
    ['drops a zero in front', undefined, (hand) => hand.type('05'), '5|', 5],
    ['goes on at the end of a whole amount', 1200, (hand) => hand.type('5'), '12 005|', 12005],
    ['keeps the caret in the middle', 1234567, (hand) => hand.moveTo(3).type('9'), '12 9|34 567', 12934567],
    ['deletes the digit behind a blank', 1234, (hand) => hand.moveTo(2).backspace(), '|234', 234],
    ['deletes the digit before a blank', 1234, (hand) => hand.moveTo(1).delete(), '1|34', 134],
    ['ignores a second comma', 1234.56, (hand) => hand.moveTo(3).type(','), '1 2|34,56', 1234.56],
    ['steps over the comma that is there', 12.56, (hand) => hand.moveTo(2).type(','), '12,|56', 12.56],
    ['pastes a foreign amount', undefined, (hand) => hand.paste('$1,234,567.89'), '1 234 567,89|', 1234567.89],
    ['pastes over the old amount', 500, (hand) => hand.selectAll().paste('12 500,00 ₽'), '12 500,00|', 12500],
    ['pastes an amount in words of its currency', undefined, (hand) => hand.paste('1 500,50 руб.'), '1 500,50|', 1500.5],
    ['reads what a keyboard puts in at once', undefined, (hand) => hand.insert('1.500,50', 'insertText'), '1 500,50|', 1500.5],
    [
      'reads a short one that a keyboard puts over a long one',
      1234567.89,
      (hand) => hand.selectAll().insert('1,234.56', 'insertText'),
      '1 234,56|',
      1234.56,
    ],
    ['pastes digits into the amount', 12345, (hand) => hand.moveTo(1).paste('00'), '1 00|2 345', 1002345],
    ['steps over the comma before a fraction', 12.5, (hand) => hand.moveTo(3).backspace(), '12|,5', 12.5],
    ['steps over the comma behind the whole', 12.5, (hand) => hand.moveTo(2).delete(), '12,|5', 12.5],
    ['deletes a comma that ends the amount', undefined, (hand) => hand.type('12,').backspace(), '12|', 12],
    ['reads a dash as a comma', undefined, (hand) => hand.type('100-50'), '100,50|', 100.5],
    ['takes no digit too many', undefined, (hand) => hand.type('1234567890123456'), '1 234 567 890 123|', 1234567890123],
    ['empties to nothing, not to 0', 5, (hand) => hand.backspace(), '|', null],
  ])('%s', (_, value, act, view, amount) => {
    const { model, hand } = open(value);
    expect(act(hand).view).toBe(view);
    expect(model.CurrentValue).toBe(amount);
    // The field is required, so the one case that ends in null is also the one that ends invalid.
    expect(model.Control.valid).toBe(amount !== null);
  });

  // Undefined stands for a refused text. A separator that occurs twice must mean thousands, so
  // `1,234,567` is read, while `1,234` might be a fraction and is refused. Surplus digits are
  // rounded here, 1234,5678 to 1234,57, whereas typing cuts them off.
  it.each([
    ['1 234,56', '1234,56'],
    ['1,234.56', '1234,56'],
    ['1.234,56', '1234,56'],
    ["1'234'567.8", '1234567,8'],
    ['1\u00a0234\u202f567,80\u200e', '1234567,80'],
    ['1234.5', '1234,5'],
    ['1,234,567', '1234567'],
    ['₽ 100', '100'],
    ['+5 000.00 RUR', '5000,00'],
    ['1500-00', '1500,00'],
    ['1 500=', '1500,'],
    ['1500 руб. 5 коп.', '1500,05'],
    ['1234,5678', '1234,57'],
    ['0,005', '0,01'],
    ['1,234', undefined],
    ['100.000', undefined],
    ['-100', undefined],
    ['1e5', undefined],
    ['12:30', undefined],
    ['1.5.2026', undefined],
    ['01.05.2026', undefined],
    ['1.234.56', undefined],
    ['10 20', undefined],
    ['1234567890123456', undefined],
    ['сто', undefined],
  ])('reads a pasted "%s" as %s', (text, expected) => {
    // Starts from 500 so that a refused paste is visible: the old amount must still be in the
    // field.
    const { model, field, hand } = open(500);
    hand.selectAll().paste(text);
    expect(field.value.replaceAll(' ', '')).toBe(expected ?? '500');
    expect(model.Control.hasError('unreadable')).toBe(!expected);
    field.blur();
    // Leaving also clears the unreadable error, since the 500 that stayed is a good amount.
    expect(model.Control.valid).toBe(true);
  });

  it('keeps the whole amount selected when the user comes by the Tab key', () => {
    const { field } = open(1200);
    field.blur();
    field.focus();
    // Selects as the Tab key does. The timers run after it, so a caret move put off by the focus
    // handler would show up as a lost selection. `1 200` has five characters, hence 0 to 5.
    field.select();
    vi.runAllTimers();
    expect([field.value, field.selectionStart, field.selectionEnd]).toEqual(['1 200', 0, 5]);
  });

  it('completes the fraction when the user leaves, without reporting a change', () => {
    const { model, field, hand } = open(1200);
    const changes: unknown[] = [];
    model.ValueChanges.subscribe((amount) => changes.push(amount));
    expect(hand.view).toBe('1 200|');
    hand.type(',5');
    field.blur();
    expect([field.value, model.Control.value]).toEqual(['1 200,50', '1 200,50']);
    // The blur adds no third entry: 1 200,5 becomes 1 200,50, which is still 1200.5.
    expect(changes).toEqual([1200, 1200.5]);
  });

  it('counts days without groups and fractions', () => {
    const { model, field, hand } = open(30, { fractionSize: 0, withSeparator: false, autoFractionZero: false });
    // The comma is let in but the 5 is not, as `fractionSize` is 0; leaving then takes the
    // dangling comma away.
    expect(hand.type(',5').view).toBe('30,|');
    field.blur();
    expect([field.value, model.CurrentValue]).toEqual(['30', 30]);
  });
});
