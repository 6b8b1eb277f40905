/*
 * Checks how the period fields pass a chosen period to the form, and how they look before and
 * after. A stub stands in for the modal service: it builds the modal class without drawing it, and
 * the tests apply a period by calling the modal's handler. The shared modal variable is set when a
 * field opens the picker, so a test has to click before it reads it.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { DateRangePickerFormControlComponent as WebControlComponent } from 'corvane/other-front-ends/form-controls/date/date-range-picker-form-control.component';
import { DateRangePickerModalComponent } from './date-range-picker-modal.component';

/**
 * Months count from zero in the constructor, so this runs from 1 March to 15 April 2020.
 */
const march = new DateRangeModel({ from: new Date(2020, 2, 1), to: new Date(2020, 3, 15) });

describe('period fields', () => {
  const close = vi.fn();
  let modal: DateRangePickerModalComponent;

  function create<T>(component: Type<T>, inputs: object) {
    // The field and the test hold the same modal instance, so a test can read the limits that the
    // field has set. The instance is made with new inside an injection context: inject() works,
    // but Angular runs no ngOnInit and draws no template.
    const modalService = {
      showModal: () => {
        modal = TestBed.runInInjectionContext(() => new DateRangePickerModalComponent());
        return { InnerComponent: { instance: modal }, open: () => Promise.resolve(), close };
      },
    };
    TestBed.configureTestingModule({ providers: [provideTranslateService(), { provide: IModalService, useValue: modalService }] });
    const fixture = TestBed.createComponent(component);
    // The inputs are set before the first change detection, so the component starts with them.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  }

  const createModel = (options: FormControlOptions, value?: DateRangeModel) => new DateRangeFormControlViewModel('Period', value, options);

  it('open the picker in a modal and show the name of the chosen period', () => {
    const maxDate = new Date(2020, 5, 1);
    const model = createModel({ modalMode: true, placeholder: 'Выберите период', maxDate });
    const changes = vi.fn();
    model.ValueChanges.subscribe(changes);
    const { fixture, element } = create(DateRangePickerFormControlComponent, { model });
    expect(element.textContent).toContain('Выберите период');

    element.querySelector('button')!.click();
    // The options name no longest period, and the expected 0 shows that the modal's own default of
    // 185 is replaced.
    expect([modal.maxDate, modal.maxPeriodLength]).toEqual([maxDate, 0]);
    // The handler is protected; the bracket notation lets the test call it.
    modal['onApply'](march);
    fixture.detectChanges();
    expect(element.textContent).toContain('01.03.2020 — 15.04.2020');
    expect([changes.mock.calls, close.mock.calls.length]).toEqual([[[march]], 1]);
  });

  // Without modalMode the chips are in the field itself. The first one is tapped, and its period
  // has to end on the bank's present day.
  it('write an applied preset into the form once', () => {
    const model = createModel({});
    const changes = vi.fn();
    model.ValueChanges.subscribe(changes);
    const { fixture, element } = create(DateRangePickerFormControlComponent, { model });
    element.querySelector<HTMLElement>('app-custom-chip')!.click();
    fixture.detectChanges();
    expect(changes).toHaveBeenCalledTimes(1);
    expect(dayjs(model.CurrentValue.To).isSame(getBankToday(), 'day')).toBe(true);
  });

  it.each([
    ['beside the label', false],
    ['behind the picker when the label floats', true],
  ])('of the web style have their hint %s', (_, floatLabelMode) => {
    const model = createModel({ label: 'Срок', hint: 'Как в договоре', hintPosition: 'top', floatLabelMode });
    const { element } = create(WebControlComponent, { model });
    const hint = element.querySelector('kw-hint')!;
    const picker = element.querySelector('date-range-picker')!;
    // The result is a bit mask; the FOLLOWING bit is set when the hint comes after the picker in
    // the document.
    const isBehind = !!(picker.compareDocumentPosition(hint) & Node.DOCUMENT_POSITION_FOLLOWING);
    expect([isBehind, element.textContent!.includes('Срок')]).toEqual([floatLabelMode, !floatLabelMode]);
  });

  it('stand as a chip above a list', () => {
    // The expected month names are Russian, so the language is stored before the component is
    // created.
    localStorage.setItem('lang', 'ru');
    const { fixture, element } = create(CalendarInChipComponent, { title: 'Период', maxPeriodLength: 30 });
    // A function, so that the text and the pressed state are read from the page anew at each
    // check.
    const chip = () => [element.textContent?.trim(), element.querySelector('button')!.getAttribute('aria-pressed')];
    expect(chip()).toEqual(['Период', 'false']);
    const chosen = vi.fn();
    fixture.componentInstance.onPeriodChange.subscribe(chosen);
    element.querySelector('button')!.click();
    expect(modal.maxPeriodLength).toBe(30);
    modal['onApply'](march);
    fixture.detectChanges();
    expect(chip()).toEqual(['01 мар 2020 - 15 апр 2020', 'true']);
    expect(chosen).toHaveBeenCalledExactlyOnceWith(march);
    // A reset has to bring back both the title and the unpressed state.
    fixture.componentInstance.reset();
    fixture.detectChanges();
    expect(chip()).toEqual(['Период', 'false']);
  });
});
