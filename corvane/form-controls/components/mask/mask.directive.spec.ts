/*
 * Drives a text field as a user's hand would and checks what the field shows, where the caret
 * stands and what its form control receives. The typing helper acts on the input of a small host
 * component, the directive turns each input event into a new text, and the expectations read the
 * field and the control. Cases with a stored value first write it through the control, as the
 * directive treats a text from the form differently from a typed one. The last two groups call the
 * cleaning function directly, without a field. Expectations inside one test often build on the
 * text that the step before has left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { Masks, RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';
import { MaskDirective } from './mask.directive';
import { cleanEdit } from './text-edit';
import { Typist } from './typing.testing';

/**
 * The control is bound twice. `formControl` carries the values in both directions, while the
 * directive's own `control` input lets it refuse a pasted text and set an error; without that
 * second binding nothing would be refused, and a text that is too long would be cut.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MaskDirective, ReactiveFormsModule],
  template: `<input
    [formControl]="control"
    [kwMask]="mask"
    [forbidden]="forbidden"
    [limit]="limit"
    [control]="control"
    [isTrimmed]="isTrimmed"
  />`,
})
class FieldComponent {
  /**
   * Typed as unknown because the form may also set null. The directive shows null as an empty
   * text, or as the printed prefix, without writing anything back, so the control still holds null
   * afterwards.
   */
  control = new FormControl<unknown>('');
  /**
   * Left undefined, the mask gives the directive no positions, and it takes the path that only
   * cleans and cuts the text. `forbidden`, `limit` and `isTrimmed` have an effect on that path
   * alone.
   */
  mask?: KwMaskOptions;
  forbidden?: RegExp;
  limit?: number;
  isTrimmed = false;
}

describe('MaskDirective', () => {
  // With `unMask` the control gets the typed digits behind a 7, without brackets, spaces and
  // hyphens: "+7 (916) 111-22-33" becomes "79161112233".
  const phone: KwMaskOptions = { mask: Masks.phone, unMask: true };
  // The printed 8 belongs to the pattern only. The value still begins with 7, so "8 (916)
  // 111-22-33" also gives "79161112233", and both phone masks can share one stored format.
  const phoneWith8: KwMaskOptions = { mask: '8 (999) 999-99-99', unMask: true };
  // The control hears nothing while positions are still empty: after "1005" the field shows
  // "10.05." and the value is still the empty one from the start. As `unMask` is missing, the dots
  // are part of the value.
  const date: KwMaskOptions = { mask: Masks.date, emitOnComplete: true };

  // Each call builds its own field, so no case inherits a text, an error or a remembered first
  // character from another one.
  function open(options: Partial<FieldComponent>) {
    const fixture = TestBed.createComponent(FieldComponent);
    // The options must be in place before the first change detection. The directive then builds
    // its positions in its first `ngOnChanges`, and values set later by a test are already read
    // with the right mask.
    Object.assign(fixture.componentInstance, options);
    // The directive moves the caret only while the field has the focus, and an element can take
    // the focus only inside the document.
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    return { control: fixture.componentInstance.control, hand: new Typist(fixture.nativeElement.querySelector('input')) };
  }

  // In `view` the bar marks the caret. Names that begin with "no" describe input that must not be
  // taken. A digit too many shows how the place matters: at the end it finds no free position and
  // is dropped, while in the middle of a full phone the old text is put back with the caret where
  // it was, so a 0 typed at place 5 leaves "+7 (9|16) 111-22-33". Dates and hours replace the
  // digit at the caret instead: 1612 typed at the start of "05.01.2027" gives "16.12.|2027".
  it.each<[string, KwMaskOptions, (hand: Typist) => Typist, view: string, value: string]>([
    ['digit by digit', phone, (hand) => hand.type('9161112233'), '+7 (916) 111-22-33|', '79161112233'],
    ['a letter into the empty field', phone, (hand) => hand.type('a'), '+7 (|', ''],
    ['a digit forgotten in the middle', phone, (hand) => hand.type('911112233').moveTo(6).type('6'), '+7 (916) |111-22-33', '79161112233'],
    ['one digit too many', phone, (hand) => hand.type('91611122334'), '+7 (916) 111-22-33|', '79161112233'],
    [
      'one digit too many in the middle',
      phone,
      (hand) => hand.type('9161112233').moveTo(5).type('0'),
      '+7 (9|16) 111-22-33',
      '79161112233',
    ],
    ['backspace through the brackets', phone, (hand) => hand.type('9161').backspace(2), '+7 (91|', '791'],
    ['backspace right behind a bracket', phone, (hand) => hand.type('916').backspace(), '+7 (91|', '791'],
    ['backspace until nothing is left', phone, (hand) => hand.type('91').backspace(2), '|', ''],
    [
      'backspace behind a bracket in the middle',
      phone,
      (hand) => hand.type('9161112233').moveTo(9).backspace(),
      '+7 (91|1) 112-23-3',
      '7911112233',
    ],
    ['delete before a bracket', phone, (hand) => hand.type('9161112233').moveTo(7).delete(), '+7 (916) |112-23-3', '7916112233'],
    ['a number from the contacts', phone, (hand) => hand.paste(' +7 916 111-22-33 '), '+7 (916) 111-22-33|', '79161112233'],
    ['a number that begins with 8', phone, (hand) => hand.paste('8 (916) 111-22-33'), '+7 (916) 111-22-33|', '79161112233'],
    ['typing 7 first', phone, (hand) => hand.type('79161112233'), '+7 (916) 111-22-33|', '79161112233'],
    ['typing the whole code', phone, (hand) => hand.type('+79161112233'), '+7 (916) 111-22-33|', '79161112233'],
    ['a number whose 8 has a plus', phone, (hand) => hand.paste('+8 (916) 111-22-33'), '+7 (916) 111-22-33|', '79161112233'],
    ['a number with its name', phone, (hand) => hand.paste('тел. 8-916-111-22-33 доб. 5'), '+7 (916) 111-22-33|', '79161112233'],
    [
      'no number from abroad that a phone copies with invisible characters',
      phone,
      (hand) => hand.paste('\u202a+375 29 111-22-33\u202c'),
      '|',
      '',
    ],
    ['no number from abroad', phone, (hand) => hand.paste('+375 29 111-22-33'), '|', ''],
    ['a number without its code', phone, (hand) => hand.paste('916 111 22 33'), '+7 (916) 111-22-33|', '79161112233'],
    [
      'a number with its extension behind the printed code',
      { mask: Masks.dntPhone, unMask: true, rules: { N: '9' } },
      (hand) => hand.type('8').paste('8 916 111-22-33 доб. 5'),
      '+7 (916) 111-22-33|',
      '79161112233',
    ],
    ['typing 8 first', phone, (hand) => hand.type('89161112233'), '+7 (916) 111-22-33|', '79161112233'],
    ['typing 8 before a city’s code', phone, (hand) => hand.type('84951234567'), '+7 (495) 123-45-67|', '74951234567'],
    [
      'typing 8 before a city’s code, with a correction',
      phone,
      (hand) => hand.type('849').backspace(2).type('4951234567'),
      '+7 (495) 123-45-67|',
      '74951234567',
    ],
    ['a city’s code that begins with 8', phone, (hand) => hand.type('8121234567'), '+7 (812) 123-45-67|', '78121234567'],
    [
      'a stray digit behind a pasted number',
      phone,
      (hand) => hand.paste('+7 843 123-45-67').type('8'),
      '+7 (843) 123-45-67|',
      '78431234567',
    ],
    ['a stray digit behind a typed 7 843', phone, (hand) => hand.type('784312345678'), '+7 (843) 123-45-67|', '78431234567'],
    ['a stray digit behind a typed 8 843', phone, (hand) => hand.type('884312345678'), '+7 (843) 123-45-67|', '78431234567'],
    ['typing 8 before a Kazakh number', phone, (hand) => hand.type('87011234567'), '+7 (701) 123-45-67|', '77011234567'],
    ['no deleted 7 of the code', phone, (hand) => hand.type('9161112233').moveTo(2).backspace(), '+7 (|916) 111-22-33', '79161112233'],
    ['no second plus', phone, (hand) => hand.type('9161112233').moveTo(0).type('+'), '|+7 (916) 111-22-33', '79161112233'],
    ['a 7 forgotten behind the plus', phone, (hand) => hand.type('+9161112233').moveTo(1).type('7'), '+7 (|916) 111-22-33', '79161112233'],
    [
      'an extension without letting it change the number',
      phone,
      (hand) => hand.paste('+7 831 423-45-67 доб. 5'),
      '+7 (831) 423-45-67|',
      '78314234567',
    ],
    ['a number where an 8 is printed', phoneWith8, (hand) => hand.type('9161112233'), '8 (916) 111-22-33|', '79161112233'],
    [
      'a number with its 7 where an 8 is printed',
      phoneWith8,
      (hand) => hand.paste('+7 916 111-22-33'),
      '8 (916) 111-22-33|',
      '79161112233',
    ],
    ['typing 7 behind a printed 8', phoneWith8, (hand) => hand.type('879161112233'), '8 (916) 111-22-33|', '79161112233'],
    ['typing 7 and a city’s code behind a printed 8', phoneWith8, (hand) => hand.type('74951234567'), '8 (495) 123-45-67|', '74951234567'],
    ['typing the whole code where an 8 is printed', phoneWith8, (hand) => hand.type('+74951234567'), '8 (495) 123-45-67|', '74951234567'],
    ['no number from abroad behind a printed 8', phoneWith8, (hand) => hand.paste('+375 29 111-22-33'), '|', ''],
    [
      'a number over another one',
      phone,
      (hand) => hand.type('9161112233').selectAll().paste('9031112233'),
      '+7 (903) 111-22-33|',
      '79031112233',
    ],
    ['a date', date, (hand) => hand.type('10052026'), '10.05.2026|', '10.05.2026'],
    ['a date without its zeros', date, (hand) => hand.type('5.1.2026'), '05.01.2026|', '05.01.2026'],
    ['a date on a keyboard without a point', date, (hand) => hand.type('5,1,2026'), '05.01.2026|', '05.01.2026'],
    ['an hour that ends with a colon', { mask: '99:99' }, (hand) => hand.type('9:05'), '09:05|', '09:05'],
    ['an hour of one digit, where there is no colon to type', { mask: '99:99' }, (hand) => hand.type('930'), '09:30|', '09:30'],
    ['another hour over the first one', { mask: '99:99' }, (hand) => hand.type('1230').moveTo(0, 2).type('11'), '11:|30', '11:30'],
    ['the year first', date, (hand) => hand.insert('2027-01-05T10:00', 'insertText'), '05.01.2027|', '05.01.2027'],
    ['a date with its hour', date, (hand) => hand.paste('05/01/2027 12:30'), '05.01.2027|', '05.01.2027'],
    ['a date over the one that is there', date, (hand) => hand.type('05012027').moveTo(0).type('1612'), '16.12.|2027', '16.12.2027'],
    ['a dot where one is', date, (hand) => hand.type('05012027').moveTo(2).type('.'), '05.|01.2027', '05.01.2027'],
    ['an hour over the one that is there', { mask: '99:99' }, (hand) => hand.type('1230').moveTo(0).type('9'), '09:|30', '09:30'],
    ['an hour back together with its zero', { mask: '99:99' }, (hand) => hand.type('9').backspace(), '|', ''],
    ['an hour back without the zero that was typed', { mask: '99:99' }, (hand) => hand.type('09').backspace(), '0|', '0'],
    ['a day back together with its zero', date, (hand) => hand.type('5.').backspace(), '|', ''],
    ['half a date', date, (hand) => hand.type('1005'), '10.05.|', ''],
    [
      'an account copied with its groups',
      { mask: Masks.parsedAccNumber, unMask: true },
      (hand) => hand.paste('40702 810 5 0000 0000001'),
      '40702 810 5 0000 0000001|',
      '40702810500000000001',
    ],
    ['an INN copied with its KPP', { mask: Masks.inn }, (hand) => hand.paste('ИНН/КПП 7736050003/773601001'), '7736050003|', '7736050003'],
    ['an INN before a named KPP', { mask: Masks.inn }, (hand) => hand.paste('ИНН 7736050003 / КПП 773601001'), '7736050003|', '7736050003'],
    [
      'no BIC in place of the account behind it',
      { mask: Masks.parsedAccNumber },
      (hand) => hand.paste('БИК 044525417 р/с 40702810900000012345'),
      '|',
      '',
    ],
    [
      'an account before the correspondent account',
      { mask: '9'.repeat(20) },
      (hand) => hand.paste('Р/с 40702810900000012345, к/с 30101810700000000417'),
      '40702810900000012345|',
      '40702810900000012345',
    ],
    [
      'an account that is named in full before the correspondent account',
      { mask: '9'.repeat(20) },
      (hand) => hand.paste('Расчётный счёт 40702 810 9 0000 0012345, к/с 30101810700000000417'),
      '40702810900000012345|',
      '40702810900000012345',
    ],
    [
      'an account without its name before the correspondent account',
      { mask: '9'.repeat(20) },
      (hand) => hand.paste('40702810900000012345 к/с 30101810700000000417'),
      '40702810900000012345|',
      '40702810900000012345',
    ],
    [
      'no correspondent account in place of the account behind it',
      { mask: '9'.repeat(20) },
      (hand) => hand.paste('к/с 30101810700000000417, р/с 40702810900000012345'),
      '|',
      '',
    ],
    [
      'no personal account in place of the one named behind it',
      { mask: '9'.repeat(20) },
      (hand) => hand.paste('л/с 40817810900000012345, р/с 40702810900000012345'),
      '|',
      '',
    ],
    ['a code with letters', { mask: '@@@@' }, (hand) => hand.type('aЯ-1'), 'aЯ1|', 'aЯ1'],
    ['a rule of the form', { mask: '+7 (N99)', rules: { N: '9' } }, (hand) => hand.type('816'), '+7 (|', ''],
    [
      'over the digits that are there',
      { mask: '99.99', isSetInsertMode: true },
      (hand) => hand.type('1234').moveTo(1).type('9'),
      '19|.34',
      '19.34',
    ],
    [
      'into places that stay',
      { mask: '99-99', charPlaceHolder: '_' },
      (hand) => hand.type('1234').moveTo(2).backspace(),
      '1|_-34',
      '1_-34',
    ],
    ['into a gap', { mask: '99-99', charPlaceHolder: '_' }, (hand) => hand.type('1234').moveTo(2).backspace().type('5'), '15|-34', '15-34'],
  ])('takes %s', (_, mask, act, view, value) => {
    // Only the mask is passed, so any cleaning seen in these cases comes from the pattern and its
    // kind of text, not from `forbidden` or `limit`.
    const { control, hand } = open({ mask });
    // The actions run inside this expectation. The control must be read after it, as before it the
    // value is still empty.
    expect(act(hand).view).toBe(view);
    expect(control.value).toBe(value);
  });

  // `kept` is what the control holds after the directive has shown the value. It changes only if
  // more than the pattern's own characters differ: "a12" becomes "12", but an account keeps its
  // spaces, since the pattern has them as well. A foreign number, an extension or a second phone
  // has no place in the pattern, so such a text is shown and kept unchanged.
  it.each<[string, KwMaskOptions | undefined, unknown, view: string, value: unknown]>([
    ['a phone', phone, '79161112233', '+7 (916) 111-22-33|', '79161112233'],
    ['a phone where an 8 is printed', phoneWith8, '79161112233', '8 (916) 111-22-33|', '79161112233'],
    ['the beginning of a phone where an 8 is printed', phoneWith8, '7916', '8 (916)|', '7916'],
    ['a phone with an 8', phone, '89161112233', '+7 (916) 111-22-33|', '79161112233'],
    [
      'an account in groups',
      { mask: Masks.parsedAccNumber, unMask: true },
      '40702 810 5 0000 0000001',
      '40702 810 5 0000 0000001|',
      '40702 810 5 0000 0000001',
    ],
    ['letters where digits belong', { mask: '9999' }, 'a12', '12|', '12'],
    ['a foreign phone', phone, '+375 29 123-45-67', '+375 29 123-45-67|', '+375 29 123-45-67'],
    ['a foreign phone without its plus', phoneWith8, '375291234567', '375291234567|', '375291234567'],
    ['a phone with its extension', phone, '+7 495 123-45-67 доб. 12', '+7 495 123-45-67 доб. 12|', '+7 495 123-45-67 доб. 12'],
    ['two phones', phone, '8 495 123-45-67, 8 916 111-22-33', '8 495 123-45-67, 8 916 111-22-33|', '8 495 123-45-67, 8 916 111-22-33'],
    ['a phone without its city’s code', phoneWith8, '123-45-67', '123-45-67|', '123-45-67'],
    ['any text with the mask switched off', { mask: '99', enabled: false }, 'abc', 'abc|', 'abc'],
    ['nothing behind a printed prefix', { mask: Masks.phone, printMask: '+7 (' }, null, '+7 (|', null],
  ])('shows %s that the form sets', (_, mask, value, view, kept) => {
    const { control, hand } = open({ mask });
    control.setValue(value);
    // Place 99 lies behind the end of each text here, which puts the caret at the end. Without a
    // focused field the directive itself doesn't set it.
    expect(hand.moveTo(99).view).toBe(view);
    expect(control.value).toBe(kept);
  });

  // The first input replaces the whole stored number, wherever the caret stands. A 9 typed at
  // place 6 of "+375 29 123-45-67" is found by comparing the new text with the old one; only this
  // 9 stays, and the next digits continue it to "+7 (916)". A deletion adds nothing, so it empties
  // the field.
  it.each<[string, (hand: Typist) => Typist, view: string, value: string]>([
    ['typing', (hand) => hand.type('9161112233'), '+7 (916) 111-22-33|', '79161112233'],
    ['typing in the middle', (hand) => hand.moveTo(6).type('916'), '+7 (916)|', '7916'],
    ['pasting', (hand) => hand.paste('8 916 111-22-33'), '+7 (916) 111-22-33|', '79161112233'],
    ['filling it in', (hand) => hand.selectAll().insert('+79161112233', ''), '+7 (916) 111-22-33|', '79161112233'],
    ['deleting', (hand) => hand.backspace(), '|', ''],
    ['typing another foreign one', (hand) => hand.selectAll().type('+861380'), '+861380|', ''],
    ['another foreign one', (hand) => hand.selectAll().paste('+375 29 111-22-33'), '|', ''],
  ])('replaces a stored foreign phone as a whole by %s', (_, act, view, value) => {
    const { control, hand } = open({ mask: phone });
    // Setting the value marks the text as kept, and the first input ends that state. It therefore
    // has to come before the action.
    control.setValue('+375 29 123-45-67');
    expect(act(hand.moveTo(99)).view).toBe(view);
    expect(control.value).toBe(value);
  });

  // A single key leaves the part that fits the pattern, and the key itself has no further effect:
  // the typed 3 is lost with the extension, and a deleted digit of the number comes back. A longer
  // insertion or typing over a selection replaces everything, and deleting the selection leaves
  // nothing to fit.
  it.each<[string, (hand: Typist) => Typist, view: string, value: string]>([
    ['only its extension, by deleting a digit', (hand) => hand.backspace(), '+7 (495) 123-45-67|', '74951234567'],
    ['only its extension, by deleting inside the number', (hand) => hand.moveTo(16).backspace(), '+7 (495) 123-45-67|', '74951234567'],
    ['only its extension, by typing one', (hand) => hand.type('3'), '+7 (495) 123-45-67|', '74951234567'],
    ['everything, by typing over it', (hand) => hand.selectAll().type('9'), '+7 (9|', '79'],
    ['everything, by another number', (hand) => hand.paste('8 916 111-22-33'), '+7 (916) 111-22-33|', '79161112233'],
    ['everything, by deleting it', (hand) => hand.selectAll().backspace(), '|', ''],
  ])('removes from a stored phone with an extension %s', (_, act, view, value) => {
    const { control, hand } = open({ mask: phone });
    control.setValue('+7 495 123-45-67 доб. 12');
    expect(act(hand.moveTo(99)).view).toBe(view);
    expect(control.value).toBe(value);
  });

  // The first number takes the places 0 to 14, and with a comma and a space the second one begins
  // at 17. Backspace at 17 removes only the space, so both numbers are still whole; the directive
  // then prefers the one behind the caret and drops the first. If a digit is deleted, the damaged
  // number goes and the whole one stays. With just a space between, the stored text can't be
  // split, and the remaining end of it is read instead.
  it.each<[string, between: string, (hand: Typist) => Typist, value: string]>([
    ['the first', ', ', (hand) => hand.moveTo(0, 17).backspace(), '79161112233'],
    ['the first without its comma', ', ', (hand) => hand.moveTo(0, 15).backspace(), '79161112233'],
    ['the first before a space', ' ', (hand) => hand.moveTo(0, 15).backspace(), '79161112233'],
    ['a digit of the first', ', ', (hand) => hand.moveTo(15).backspace(), '79161112233'],
    ['backwards from the second', ', ', (hand) => hand.moveTo(17).backspace(), '79161112233'],
    ['the second', ', ', (hand) => hand.moveTo(15, 99).backspace(), '74951234567'],
    ['a digit of the second', ', ', (hand) => hand.moveTo(99).backspace(), '74951234567'],
  ])('keeps the other one of two stored phones after deleting %s', (_, between, act, value) => {
    const { control, hand } = open({ mask: phone });
    control.setValue(`8 495 123-45-67${between}8 916 111-22-33`);
    act(hand);
    // Only the value is compared, as these cases are about which number survives and not about the
    // caret.
    expect(control.value).toBe(value);
  });

  // A part with fewer than ten digits is no candidate, so the seven digits of the local phone are
  // passed over. When the last digit of the full number is deleted, no candidate is left whole,
  // and the full number is taken from the stored text again. Reading the remaining digits in one
  // go would fill the gap with digits of the other phone.
  it.each<[string, (hand: Typist) => Typist]>([
    ['deleting a digit', (hand) => hand.backspace()],
    ['typing one', (hand) => hand.type('4')],
  ])('never joins the digits of a stored local phone and a full one, also not by %s', (_, act) => {
    const { control, hand } = open({ mask: phone });
    control.setValue('123-45-67, 8 916 111-22-33');
    act(hand.moveTo(99));
    expect(control.value).toBe('79161112233');
  });

  // The order matters: the pasted text has 8 characters, but 6 once its spaces are gone. Cutting
  // first would leave "12 34 " and lose the last two digits.
  it('drops forbidden characters before it counts the length, and keeps what stood there', () => {
    const { control, hand } = open({ forbidden: RegexpReplaceMasks.onlyDigits, limit: 6 });
    expect(hand.paste('12 34 56').view).toBe('123456|');
    // The 9 makes seven characters out of six. The typed one gives way, not the last one of the
    // old text, and the caret returns to place 2.
    expect(hand.moveTo(2).type('9').view).toBe('12|3456');
    expect(control.value).toBe('123456');
  });

  // Spaces at the beginning leave the field at once, as they would use up the limit of 6. One at
  // the end stays visible, because the user may go on with another word, but the control doesn't
  // get it. The too long code is counted without its space: 7 characters are still more than 6, so
  // it is refused.
  it.each<[string, (hand: Typist) => Typist, value: string, view?: string]>([
    ['a login with the space of a suggestion', (hand) => hand.type('anna '), 'anna', 'anna |'],
    ['a name that goes on after a space', (hand) => hand.type('anna k'), 'anna k'],
    ['a copied code', (hand) => hand.paste(' 123456 '), '123456'],
    ['a code that is too long', (hand) => hand.paste('1234567 '), ''],
  ])('gives the control %s without the spaces around it', (_, act, value, view = `${value}|`) => {
    const { control, hand } = open({ isTrimmed: true, limit: 6 });
    // Trimming the view removes only spaces behind the caret mark. The space in "anna |" stands
    // before it and is still compared.
    expect([act(hand).view.trimEnd(), control.value]).toEqual([view, value]);
  });

  // The text is cleaned before its length is checked, so the ten digits of the INN don't count
  // against the limit of 9. The second paste has spaces inside the KPP and a word before it; both
  // disappear as well.
  it('takes a KPP that was copied together with its INN', () => {
    const { hand } = open({ forbidden: RegexpReplaceMasks.kpp, limit: 9 });
    expect(hand.paste('7736050003 / 773601001').view).toBe('773601001|');
    expect(hand.selectAll().paste('КПП 7736 01 001').view).toBe('773601001|');
  });

  // The outer `mask` is the component's field, the inner one the pattern in its options. With a
  // pattern the refusal comes from the kind of text that was found for it.
  const account = { mask: { mask: Masks.parsedAccNumber, unMask: true } };
  // Without a pattern the refusal comes from `limit`: the cleaned text must be longer than 9 and
  // look like a code.
  const bic = { forbidden: RegexpReplaceMasks.onlyDigits, limit: 9 };

  // What stays depends on how the text was put in. Pasted behind the old account, the new text
  // still begins with the old one, which is kept. Pasted over a selection, it doesn't, and the
  // field is emptied so that the old number can't be mistaken for the new one. The row with
  // `insertText` shows that the input type alone doesn't make it typing: more than one character
  // has been added.
  it.each<[string, Partial<FieldComponent>, old: string, (hand: Typist) => Typist, view: string, value: string]>([
    ['an account', account, '', (hand) => hand.paste('407028105000000000012'), '|', ''],
    ['an account that a keyboard puts in', account, '', (hand) => hand.insert('407028105000000000012', 'insertText'), '|', ''],
    ['an account over another one', account, '40702810500000000001', (hand) => hand.selectAll().paste('407038105000000000012'), '|', ''],
    [
      'the account a second time',
      account,
      '40702810500000000001',
      (hand) => hand.paste('40702810500000000001'),
      '40702 810 5 0000 0000001|',
      '40702810500000000001',
    ],
    [
      'an INN with its KPP, but without a sign between',
      { mask: { mask: Masks.inn } },
      '',
      (hand) => hand.paste('7736050003 773601001'),
      '|',
      '',
    ],
    ['a card', { mask: { mask: Masks.corrCardNumber, unMask: true } }, '', (hand) => hand.paste('4276 3800 1234 5678 901'), '|', ''],
    ['a BIC', bic, '', (hand) => hand.paste('0445254170'), '|', ''],
    ['a BIC over another one', bic, '044525225', (hand) => hand.selectAll().paste('0445254170'), '|', ''],
    ['an INN in place of a KPP', { forbidden: RegexpReplaceMasks.kpp, limit: 9 }, '', (hand) => hand.paste('7736050003'), '|', ''],
  ])('refuses %s that is too long, and says so until the next input', (_, options, old, act, view, value) => {
    const { control, hand } = open(options);
    control.setValue(old);
    expect(act(hand.moveTo(99)).view).toBe(view);
    expect(control.value).toBe(value);
    // The error is set after the text has been written into the control, as a new value would
    // remove it. It has to be checked here, before the next input.
    expect([control.hasError('maxlength'), control.touched]).toEqual([true, true]);
    hand.type('1');
    // Any input first withdraws the refusal and validates the control again. The control has no
    // validators of its own, so it becomes valid.
    expect(control.valid).toBe(true);
  });

  it('says why it doesn’t take a foreign phone number', () => {
    const { control, hand } = open({ mask: phone });
    hand.paste('+375 29 111-22-33');
    expect(control.hasError('foreignPhone')).toBe(true);
  });

  // The steps share one field and depend on their order: a foreign number is typed, taken back to
  // its plus, replaced by a Russian one, and at last abandoned.
  it('says so as soon as one is typed, and takes nothing of it', () => {
    const { control, hand } = open({ mask: phone });
    // A plus alone is no error yet, since "+7" begins with it too. It stays as typed until the
    // next character decides.
    expect([hand.type('+').view, control.valid]).toEqual(['+|', true]);
    expect(hand.type('375291112233').view).toBe('+375291112233|');
    expect([control.value, control.hasError('foreignPhone')]).toEqual(['', true]);
    // Twelve backspaces remove the twelve digits and leave the plus, from which the Russian number
    // goes on. The error has to disappear on the way without a new field or a new value from the
    // form.
    expect([hand.backspace(12).type('79161112233').view, control.value, control.valid]).toEqual([
      '+7 (916) 111-22-33|',
      '79161112233',
      true,
    ]);

    // A selection typed over with a plus counts as a new beginning, because the field then holds a
    // single character. Deleting all of it must not leave a piece of the pattern behind.
    expect(hand.selectAll().type('+375').selectAll().backspace().view).toBe('|');
    hand.type('+375');
    // Leaving the field clears a foreign number that is only shown as typed, together with its
    // error. Otherwise the user would see a text that the control never got.
    (document.activeElement as HTMLElement).blur();
    expect([hand.view, control.value, control.valid]).toEqual(['|', '', true]);
  });

  // Tested on the function itself, because a single-line input removes line breaks from its value
  // before the directive can read it. The break and the two spaces behind it become one space.
  it('joins a name that was copied in two lines', () => {
    const text = 'ООО «Новая\r\n  земля»';
    expect(cleanEdit({ text, caret: text.length }).text).toBe('ООО «Новая земля»');
  });

  // The same text shows two ways to treat a separator: with the first expression the hyphen turns
  // into a space and the words stay apart, with the second both the space and the hyphen vanish.
  it.each([
    [RegexpReplaceMasks.onlyLatin, 'VERA SOMOVA LI'],
    [RegexpReplaceMasks.iban, 'VERASOMOVALI'],
  ])('with %s forbidden writes two surnames as %s', (forbidden, expected) => {
    // No limit is passed, so nothing is cut, and the caret at 0 has no part in the expected text.
    expect(cleanEdit({ text: 'VERA SOMOVA-LI', caret: 0 }, forbidden).text).toBe(expected);
  });
});
