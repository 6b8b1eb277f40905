/*
 * Checks three sliders through their rendered elements: one for a number, one for a list and one
 * for a range. `create` renders a component and returns helpers that type, drag and press keys as
 * a user would, and the tests compare the model or the component with the expected result. The
 * track gets a fixed width of 100 pixels starting at 0, so a pointer position reads as a
 * percentage of the way between the limits.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { RangeSliderControlViewModel } from 'corvane/form-controls/view-models/range-slider-control.view-model';
import { SliderConfig, SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderModeEnum } from 'corvane/form-controls/view-models/slider-mode.enum';
import { RangeSliderFormControlComponent } from './range-slider-form-control.component';
import { SliderFormControlComponent } from './slider-form-control.component';
import { SliderRangeComponent } from './slider-range.component';

const trackWidth = 100;

function create<T>(component: Type<T>, inputs: object) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const track = element.querySelector('.track');
  if (track) track.getBoundingClientRect = () => ({ left: 0, width: trackWidth }) as DOMRect;
  const input = (event: string, text: string, place = 0) => {
    const field = element.querySelectorAll('input')[place];
    field.value = text;
    field.dispatchEvent(new Event(event));
    fixture.detectChanges();
  };
  // Moves are sent to the document, not to the handle, and each is rendered before the next, so a
  // test can follow one drag through several positions, such as 50, 80 and 70.
  const drag = (place: number, ...positions: number[]) => {
    element.querySelectorAll('.thumb')[place].dispatchEvent(new MouseEvent('mousedown', { cancelable: true }));
    for (const clientX of positions) {
      document.dispatchEvent(new MouseEvent('mousemove', { clientX }));
      fixture.detectChanges();
    }
    document.dispatchEvent(new MouseEvent('mouseup'));
  };
  const press = (key: string) => {
    element.querySelector('.thumb')!.dispatchEvent(new KeyboardEvent('keydown', { key }));
    fixture.detectChanges();
  };
  return { fixture, component: fixture.componentInstance, element, input, drag, press };
}

describe('the slider of a number', () => {
  const createSlider = (config: SliderConfig) => {
    const model = new SliderControlViewModel('Amount', 500, {}, config);
    return { model, ...create(SliderFormControlComponent, { model }) };
  };

  // Neither limit is a multiple of 100. Position 30 means 50 + 0.3 × 980 = 344, rounded to 300;
  // position 200 lies beyond the track and gives the maximum of 1030. `ArrowLeft` from there asks
  // for 930, which becomes 900.
  it('stops on steps and at both ends', () => {
    const { model, drag, press, element } = createSlider({ min: 50, max: 1030, step: 100 });
    drag(0, 30);
    expect(model.CurrentValue).toBe(300);
    drag(0, 200);
    expect(model.CurrentValue).toBe(1030);
    press('ArrowLeft');
    expect(model.CurrentValue).toBe(900);
    // 85 and 86 stand for 883 and about 893, which both round to 900, so the handle must be drawn
    // at the step, (900 − 50) / 980 of the track, and not under the pointer.
    drag(0, 85, 86);
    expect([model.CurrentValue, parseFloat(element.querySelector<HTMLElement>('.thumb')!.style.left)]).toEqual([900, (850 / 980) * 100]);
    press('Home');
    expect(model.CurrentValue).toBe(50);
  });

  it('reaches steps below 1', () => {
    const { model, drag } = createSlider({ min: 0, max: 2, step: 0.25 });
    // 0.36 × 2 is 0.72, and 0.72 / 0.25 is 2.88, so the third step, 0.75, is the nearest.
    drag(0, 36);
    expect(model.CurrentValue).toBe(0.75);
  });

  // Without a mode 1234 is rounded to the step, while the isolated mode keeps it. A number above
  // the maximum becomes 3000, and an empty field returns to the model's starting 500.
  it.each([
    [SliderModeEnum.Isolated, '1 234', 1234],
    [undefined, '1 234', 1200],
    [SliderModeEnum.Isolated, '5000000', 3000],
    [SliderModeEnum.Isolated, '2999,6', 3000],
    [SliderModeEnum.Isolated, '', 500],
  ])('takes in the mode %s the typed "%s" as %s', (mode, text, expected) => {
    const { model, input, element } = createSlider({ min: 100, max: 3000, step: 100, mode, needDelimiter: true });
    input('input', text);
    input('blur', text);
    expect(model.CurrentValue).toBe(expected);
    expect(element.querySelector('input')!.value).toBe(String(expected).replace(/(?=\d{3}$)/, expected > 999 ? ' ' : ''));
  });

  it('gives the form an allowed number before the user leaves the field', () => {
    const { model, input } = createSlider({ min: 100, max: 3000, step: 100 });
    // 25 is below the minimum of 100, so while the typing goes on the form keeps 500 and stays
    // pristine.
    input('input', '25');
    expect([model.CurrentValue, model.Control.dirty]).toEqual([500, false]);
    // The present number can be chosen, too.
    input('input', '500');
    expect(model.Control.dirty).toBe(true);
    input('input', '2500');
    expect(model.CurrentValue).toBe(2500);
  });

  it('gives back the former number when all digits have been deleted', () => {
    const { model, input, element } = createSlider({ min: 0, max: 3000, step: 100 });
    // With a minimum of 0, both 50 and 5 are allowed and applied on the way, so the empty text
    // must bring back the 500 from before the first of them.
    for (const text of ['50', '5', '']) input('input', text);
    expect(model.CurrentValue).toBe(500);
    input('blur', '');
    expect([model.CurrentValue, element.querySelector('input')!.value]).toEqual([500, '500']);
  });
});

describe('the slider of a list', () => {
  it('stops only at the listed values, and the form has the one that it shows', () => {
    const model = new RangeSliderControlViewModel('Months', null, {}, { RangeList: [36, 12, 24] });
    const { element, input } = create(RangeSliderFormControlComponent, { model });
    expect([model.CurrentValue, element.querySelector('input')!.getAttribute('aria-valuetext')]).toEqual([36, '36']);
    // The field's number is a place in the sorted list: 1 picks 24 from 12, 24, 36, although 12
    // stands second in the given list.
    input('input', '1');
    expect([model.CurrentValue, element.querySelector('.chosen')!.textContent]).toEqual([24, '24']);
  });

  it('has no handle when there is nothing to choose', () => {
    const model = new RangeSliderControlViewModel('Months', null, {}, { RangeList: [12] });
    const { element } = create(RangeSliderFormControlComponent, { model });
    expect([element.querySelector('input'), element.textContent?.trim()]).toEqual([null, '12']);
  });
});

describe('the slider of a range', () => {
  // Each row holds the value, the options laid over the base ones, the extra arguments of
  // `normalize` and the result. With step 100, 149 goes down and 150 up; a step of 0 leaves
  // 123.456 as it is.
  it.each([
    [149, {}, {}, 100],
    [150, {}, {}, 200],
    [5000, {}, {}, 1000],
    [20, {}, {}, 100],
    [20, { min: -50 }, {}, -50],
    [NaN, { initValue: { start: 300 } }, {}, 300],
    [NaN, { initValue: { start: 0 } }, {}, 100],
    [123.456, { applyDivisional: true }, { denyStep: true, applyDivisional: true }, 123.46],
    [123.456, {}, { denyStep: true, applyDivisional: true }, 123],
    [123.456, { step: 0 }, {}, 123.456],
  ])(
    'fits %s with the options %o and %o to %s',
    (value, options, { denyStep, applyDivisional }: { denyStep?: boolean; applyDivisional?: boolean }, expected) => {
      const { component } = create(SliderRangeComponent, { options: { min: 100, max: 1000, step: 100, ...options } });
      expect(component.normalize(value, denyStep, applyDivisional)).toBe(expected);
    },
  );

  // A single number is refused for a range, so the untouched 0 to 0 remains. The text '12.7' is
  // cut to 12, while the ends of a pair keep their fractions.
  it.each([
    [{ useRange: true }, 500, { min: 0, max: 0 }],
    [{ useRange: true, initValue: { start: 10, end: 20 } }, {}, { min: 10, max: 20 }],
    [{ useRange: true }, { min: '1.5', max: 3 }, { min: 1.5, max: 3 }],
    [{}, '12.7', 12],
    [{}, true, NaN],
  ])('reads with the options %o the value %o as %o', (options, value, expected) => {
    const { component } = create(SliderRangeComponent, { options });
    component.value = value;
    expect(component.value).toEqual(expected);
  });

  it('knows times of day', () => {
    const { component } = create(SliderRangeComponent, { options: { useMinutes: true } });
    expect([0, 90, 1439, 1440].map((minutes) => component.formatAsMinutes(minutes))).toEqual(['', '01:30', '23:59', '00:00']);
    expect(['90', '1:30', '1500', 90].map((text) => component.minutesToNumber(text))).toEqual([90, 90, 60, 90]);
  });

  it('moves each end by its handle and by its field, and moves the other end along when they meet', () => {
    const { component, drag, input, element } = create(SliderRangeComponent, {
      options: { min: 0, max: 100, step: 5, useRange: true, useInputs: true },
    });
    const changes = vi.fn();
    component.registerOnChange(changes);
    component.value = { min: 20, max: 60 };
    drag(0, 31);
    expect(component.value).toEqual({ min: 30, max: 60 });
    // At 80 the lower end passes the upper one at 60 and takes it along; back at 70 it moves
    // alone, leaving 80 behind.
    drag(0, 50, 80, 70);
    expect(component.value).toEqual({ min: 70, max: 80 });
    drag(1, 40);
    expect(component.value).toEqual({ min: 40, max: 40 });
    input('change', '93', 1);
    expect(changes).toHaveBeenLastCalledWith({ min: 40, max: 93 });
    input('change', '500', 1);
    expect(element.querySelectorAll('input')[1].value).toBe('100');
    expect(element.querySelector<HTMLElement>('.ribbon')!.style.cssText).toBe('left: 40%; width: 60%;');
  });
});
