/*
 * Tests the date picker through a real form control, mostly by typing into the field and clicking
 * in the calendar as a user would. The `create` helper mounts a small form, and each test then
 * compares the field's text, the control's value and the picker's events. The clock stands at 20
 * May 2026, a Wednesday, and the expected months, weekdays and completed years rely on that.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { provideTranslateService } from '@ngx-translate/core';

import { Typist } from 'corvane/form-controls/components/mask/typing.testing';
import { getErrorTexts } from 'corvane/form-controls/components/messages/error-texts';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { CalToggle } from './cal-toggle';
import { DatePicker } from './date-picker.component';
import { DatePickerOptions } from './date-picker.options';
import { PickerInputFieldChange } from './picker-date.model';

/**
 * The button after the picker gives the focus somewhere to go, so that a test can leave the field.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePicker, ReactiveFormsModule],
  template: `<date-picker [options]="options" [readonly]="readonly" [formControl]="control" /><button id="next">Дальше</button>`,
})
class FormComponent {
  options: Partial<DatePickerOptions> = {};
  readonly = false;
  control = new FormControl<FormValue>(null);
}

describe('DatePicker', () => {
  beforeEach(() => {
    // Only `Date` is faked. Timers keep running, so code that waits for them isn't held up.
    vi.useFakeTimers({ toFake: ['Date'] });
    vi.setSystemTime('2026-05-20T15:00');
  });
  afterEach(() => {
    vi.useRealTimers();
    // Undoes the time zone that one of the tests sets.
    vi.unstubAllEnvs();
  });

  // The form's values are assigned before the first change detection, so the picker starts with
  // them instead of receiving them as a later change.
  function create(options: Partial<DatePickerOptions> = {}, value: FormValue = null, readonly = false) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(FormComponent);
    Object.assign(fixture.componentInstance, { options, readonly, control: new FormControl(value) });
    // The form must be in the document: `find` searches there, and a detached element can't take
    // the focus.
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const picker: DatePicker = fixture.debugElement.children[0].componentInstance;
    const find = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
    const click = (selector: string, text = '') => {
      // The text must match completely after trimming, so '1' doesn't hit '10'. Without a text the
      // first match is clicked, and a missing element makes the test fail.
      const target = find(selector).find((element) => !text || element.textContent?.trim() === text);
      target!.click();
      fixture.detectChanges();
    };
    const changes: PickerInputFieldChange[] = [];
    // Subscribed after the first rendering, so the list holds only what the test itself causes.
    picker.inputFieldChanged.subscribe((change) => changes.push(change));
    return {
      fixture,
      picker,
      changes,
      find,
      click,
      field: fixture.nativeElement.querySelector('input') as HTMLInputElement,
      control: fixture.componentInstance.control,
      // Only the picker's own records have `formatted`. For a plain `Date` in the control this
      // gives null.
      day: () => fixture.componentInstance.control.value?.formatted ?? null,
      leave: () => {
        find('#next')[0].focus();
        fixture.detectChanges();
      },
    };
  }

  it('gives the form a typed day once it is complete, and nothing for an emptied field', () => {
    const { field, control, changes } = create();
    // Seven digits leave the year unfinished; the eighth completes 10.05.2026.
    const typist = new Typist(field).type('1005202');
    expect(control.value).toBeNull();
    typist.type('6');
    expect(control.value).toEqual({
      date: { year: 2026, month: 5, day: 10 },
      jsdate: new Date(2026, 4, 10),
      formatted: '10.05.2026',
      epoc: new Date(2026, 4, 10).getTime() / 1000,
    });
    typist.selectAll().backspace();
    expect(control.value).toBeNull();
    // The exact list also proves that the unfinished texts in between reported nothing.
    expect(changes.map(({ value, valid }) => [value, valid])).toEqual([
      ['10.05.2026', true],
      ['', false],
    ]);
  });

  it.each([
    ['no day at all', '31042026', '31.04.2026', 'Несуществующая дата'],
    ['half a date', '3004', '30.04.', 'Неправильный формат даты'],
  ])('keeps %s in the field, but makes the form invalid', (_, typed, text, message) => {
    // Starts with a valid day, to show that a wrong text leaves the calendar's selection at 10
    // while the form gets the error.
    const { field, picker, control, leave, click } = create({}, new Date(2026, 4, 10));
    new Typist(field).selectAll().type(typed);
    leave();
    expect([field.value, picker.selectedDate.day, control.errors]).toEqual([text, 10, { unreadable: { message } }]);
    click('.opener');
    // The 10th is still selected in the calendar, yet clicking it must replace the wrong text and
    // remove the error.
    click('.day:not(.other)', '10');
    expect([field.value, control.valid]).toEqual(['10.05.2026', true]);
  });

  // Years of two digits may lead to either century: 27 becomes 2027 and 85 becomes 1985. The text
  // ending in 20 isn't completed, so it stays as typed and the control is invalid.
  it.each([
    ['5.1.27', '05.01.2027'],
    ['5.1.85', '05.01.1985'],
    ['05.01.20', null],
  ])('completes the year of %s when the user leaves, also after a wrong date', (typed, expected) => {
    const { field, day, leave, control } = create();
    // The wrong date comes first so that an error left over from it would show in the validity.
    new Typist(field).type('31042026').selectAll().type(typed);
    leave();
    expect([field.value, day(), control.valid]).toEqual([expected ?? typed, expected, !!expected]);
  });

  // The error sits on the control, which outlives the field. If it stayed, a form could remain
  // invalid because of a field that is gone.
  it('removes the error of a wrong text with the field', () => {
    const { fixture, field, control } = create();
    new Typist(field).type('31042026');
    expect(control.valid).toBe(false);
    fixture.destroy();
    expect(control.valid).toBe(true);
  });

  // Working days from 13 to 29 May. The 16th is a Saturday, so it lies within the limits but is
  // closed.
  const may = { minDate: new Date(2026, 4, 13), maxDate: new Date(2026, 4, 29), disableWeekends: true };
  // The last two rows show precedence: a day listed in `enableDays` is open despite the weekend,
  // and the message of a custom validator comes before the one about days off.
  it.each([
    ['30.05.2026', may, 'дата не может быть ранее 13.05.2026 и не может быть позднее 29.05.2026'],
    ['01.01.2031', { maxDate: may.maxDate }, 'дата не может быть позднее 29.05.2026'],
    ['16.05.2026', may, '16.05.2026 является выходным или праздничным днем'],
    ['18.05.2026', { disableDays: [{ year: 2026, month: 5, day: 18 }] }, '18.05.2026 является выходным или праздничным днем'],
    ['16.05.2026', { ...may, enableDays: [{ year: 2026, month: 5, day: 16 }] }, undefined],
    ['16.05.2026', { ...may, customValidators: () => ({ own: { message: 'В этот день касса закрыта' } }) }, 'В этот день касса закрыта'],
  ])('gives the form %s as typed, and the form says why it isn’t allowed', (text, options, expected) => {
    // The view model turns the limits into calendar options and supplies the control with its
    // validators, so both halves of the pair are needed here.
    const { Control, options: calendar } = new DateFormControlViewModel('Date', new Date(2026, 4, 14), options);
    const { field, fixture, leave } = create(calendar);
    fixture.componentInstance.control = Control;
    // Swaps the control that `create` made for the one of the view model, before anything is
    // typed.
    fixture.detectChanges();
    // Only the digits are typed; the expected text shows that the field adds the dots.
    new Typist(field).selectAll().type(text.replaceAll('.', ''));
    leave();
    // A day that isn't allowed still reaches the form as a full value. Only the validators reject
    // it, unlike an unreadable text.
    expect([field.value, Control.value.formatted]).toEqual([text, text]);
    expect(Control.errors && getErrorTexts(Control.errors)[0].text).toBe(expected ?? null);
  });

  it.each([
    ['a date', new Date('2026-05-10T16:00Z'), '10.05.2026'],
    ['its own record', { date: { year: 2026, month: 5, day: 10 }, jsdate: new Date(2026, 4, 10) }, '10.05.2026'],
    ['the text of a user', '10.05.2026', '10.05.2026'],
    ["the server's text", '2026-05-10', '10.05.2026'],
    ['a day that can no longer be chosen', '10.05.2020', '10.05.2020'],
    ['nothing', null, ''],
    ['no date', 'завтра', ''],
  ])('shows %s that the form holds', (_, value, expected) => {
    // West of Greenwich, '2026-05-10' read as midnight UTC would be the evening of 9 May. The
    // expected 10.05.2026 shows that the text is taken as a calendar day.
    vi.stubEnv('TZ', 'America/New_York');
    // The limit makes 10.05.2020 a disabled day, which must still be shown because the form
    // already holds it.
    expect(create({ disableUntil: { year: 2026, month: 1, day: 1 } }, value).field.value).toBe(expected);
  });

  it('gives the focus to the field when the date is cleared', () => {
    const { click, field, control } = create({}, new Date(2026, 4, 10));
    click('[aria-label="Очистить дату"]');
    expect([control.value, document.activeElement]).toEqual([null, field]);
  });

  it('reports nothing when the present day is typed again', () => {
    const { field, picker, control } = create({}, new Date(2026, 4, 10));
    const dateChanged = vi.fn();
    picker.dateChanged.subscribe(dateChanged);
    new Typist(field).selectAll().type('10052026');
    // The control still has the original `Date` and not a record of the picker, so nothing was
    // written to it, not even while the text was incomplete.
    expect([dateChanged.mock.calls.length, control.value]).toEqual([0, new Date(2026, 4, 10)]);
  });

  it('takes a tapped day and closes', () => {
    const { picker, click, find, day } = create();
    const toggles: CalToggle[] = [];
    picker.calendarToggle.subscribe((reason) => toggles.push(reason));
    click('.opener');
    expect(find('.title').map(({ textContent }) => textContent?.trim())).toEqual(['Май', '2026']);
    click('.day:not(.other)', '15');
    // The list checks the order too: one opening, then one closing with the chosen day as its
    // reason.
    expect([day(), find('.calendar').length, toggles]).toEqual(['15.05.2026', 0, [CalToggle.Open, CalToggle.CloseByDateSel]]);
  });

  it('offers only the allowed days, from the first to the last', () => {
    const { options } = new DateFormControlViewModel('Date', null, {
      minDate: new Date(2026, 4, 13),
      maxDate: new Date(2026, 4, 19),
      disableWeekends: true,
    });
    const { click, find } = create(options);
    click('.opener');
    // The 16th and 17th are missing as a weekend, while both limits can be chosen themselves.
    expect(find('.day:not(:disabled)').map(({ textContent }) => textContent?.trim())).toEqual(['13', '14', '15', '18', '19']);
    // Neither April nor June has an allowed day, so no step may lead there.
    expect(find('.arrow:disabled')).toHaveLength(2);
  });

  it('opens the month of a tapped neighbouring day, and chooses the day only if that is allowed', () => {
    const { click, picker, day } = create({ inline: true, allowSelectionOnlyInCurrentMonth: true });
    // The grid of May starts on 27 April and ends on 7 June, so the only neighbouring day with the
    // text '1' is 1 June. The first click just turns to June; the second, now within the month,
    // chooses the day.
    click('.day.other', '1');
    expect([picker.visibleMonth.monthTxt, day()]).toEqual(['Июнь', null]);
    click('.day:not(.other)', '1');
    expect(day()).toBe('01.06.2026');
  });

  it('steps over the turn of a year and over closed days', () => {
    const { click, day, control } = create({
      showIncreaseDateBtn: true,
      showDecreaseDateBtn: true,
      disableWeekends: true,
      ariaLabelIncreaseDate: '+',
    });
    // From an empty field the first step gives today, not tomorrow.
    click('[aria-label="+"]');
    expect(day()).toBe('20.05.2026');
    control.setValue(new Date(2027, 11, 31));
    click('[aria-label="+"]');
    // 1 January 2028 is a Saturday, so the step from 31 December passes over two closed days to
    // Monday the 3rd.
    expect(day()).toBe('03.01.2028');
  });

  it('goes through years and months to a day', () => {
    const { click, find, picker } = create({ inline: true, disableUntil: { year: 2024, month: 3, day: 15 } });
    click('.title', '2026');
    expect([picker.YearStart, picker.YearEnd]).toEqual([2022, 2037]);
    // The visible month is May, and in 2022 and 2023 May lies before the limit. In 2024 it lies
    // after it.
    expect(find('.cell:disabled').map(({ textContent }) => textContent?.trim())).toEqual(['2022', '2023']);
    click('.cell', '2024');
    click('.title', 'Май');
    // March remains open because its days from the 16th on can be chosen.
    expect(find('.cell:disabled').map(({ textContent }) => textContent?.trim())).toEqual(['Янв', 'Фев']);
    click('.cell', 'Мар');
    expect(picker.visibleMonth).toEqual({ monthTxt: 'Март', monthNbr: 3, year: 2024 });
  });

  it('names the columns from the first day of the week, and numbers weeks that begin on Monday', () => {
    const { picker, find } = create({ inline: true, showWeekNumbers: true });
    // The first row begins on 27 April 2026, which is in ISO week 18.
    expect([picker.weekDays.join(' '), picker.dates[0].weekNbr, find('.week-number').length]).toEqual(['пн вт ср чт пт сб вс', 18, 6]);
    picker.options = { inline: true, showWeekNumbers: true, firstDayOfWeek: 'sa' };
    // The options are replaced directly on the picker, not through the form, so they have to be
    // parsed by hand. Rows that begin on Saturday get 0 instead of a week number.
    picker.parseOptions();
    expect([picker.weekDays.join(' '), picker.dates[0].weekNbr]).toEqual(['сб вс пн вт ср чт пт', 0]);
  });

  it('chooses whole months when the form needs only these', () => {
    const options: FormControlOptions = { disableDaysModeShort: true, format: 'DD.MM.YYYY', kwMask: { mask: '99.99' } };
    const { field, control, click } = create(options, null);
    new Typist(field).type('092026');
    // A month is stored as its first day, here 1 September.
    expect(control.value.jsdate).toEqual(new Date(2026, 8, 1));
    click('.opener');
    // The months appear as soon as the calendar opens, with no click on the title before.
    click('.cell', 'Дек');
    expect([field.value, control.value.jsdate]).toEqual(['12.2026', new Date(2026, 11, 1)]);
  });

  it("can't be changed while it is read-only", () => {
    const { field, find, picker, control } = create({ inline: false }, new Date(2026, 4, 10), true);
    // There are no buttons to click, so the handlers are called directly. They must refuse by
    // themselves: the calendar stays closed and the date is kept.
    picker.openBtnClicked();
    picker.removeBtnClicked();
    expect([field.readOnly, find('button:not(#next)').length, picker.isOpen, control.value]).toEqual([
      true,
      0,
      false,
      new Date(2026, 4, 10),
    ]);
  });
});
