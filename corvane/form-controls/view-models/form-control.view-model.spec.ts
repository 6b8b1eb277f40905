/*
 * Checks the rules that text, checkbox, switch and text area controls share when their options or
 * values change. Options are merged by key and the validators rebuilt from the result, while
 * validators added by hand survive. Other cases fix when a change event is emitted, when a field
 * counts as touched, and which starting value wins.
 */
import { ValidatorFn } from '@angular/forms';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { CheckboxFormControlViewModel } from './checkbox-form-control.view-model';
import { FormControlOptions } from './form-control.options';
import { SwitchToggleFormControlViewModel } from './switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from './text-area-form-control.view-model';
import { TextFormControlViewModel } from './text-form-control.view-model';

/**
 * Each of the two validators rejects one letter under its own key, so the errors show which of
 * them are attached.
 */
const noX: ValidatorFn = ({ value }) => (value?.includes('x') ? { noX: true } : null);
const noY: ValidatorFn = ({ value }) => (value?.includes('y') ? { noY: true } : null);

function createControl(options: FormControlOptions = {}) {
  // The given options come last and override the defaults. The empty value makes a required
  // control invalid from the start.
  return new TextFormControlViewModel('Inn', '', { label: 'ИНН', hint: '12 цифр', required: true, customValidators: noX, ...options });
}

describe('the options of a control', () => {
  it('change key by key, and the validators with them', () => {
    const control = createControl();
    control.replaceOptions({ readonly: true });
    expect(control).toMatchObject({ Readonly: true, Label: 'ИНН', Hint: '12 цифр', IsRequired: true });
    expect(control.Control.errors).toEqual({ required: true });
    // Blanks alone don't fill a required field.
    control.setValue('   ');
    expect(control.Control.errors).toEqual({ required: true });

    control.replaceOptions({ required: false });
    expect([control.IsRequired, control.Control.valid]).toEqual([false, true]);
    control.setValue('xy');
    expect(control.Control.errors).toEqual({ noX: true });

    // An empty list removes `noX`, so `xy` fails only by its length, 2 against 1. Null clears the
    // hint, while the label, which isn't passed, stays.
    control.updateOptions({ customValidators: [], maxLength: 1, hint: null });
    expect([control.Hint, control.Label]).toEqual(['', 'ИНН']);
    expect(Object.keys(control.Control.errors ?? {})).toEqual(['maxlength']);
  });

  it('keep the validators that were added by hand, and the last list of taken values', () => {
    const control = createControl();
    control.addValidators(noY);
    control.addValidators(ValidationService.uniqueValue(['1'], 'Счет уже добавлен'));
    // The second list replaces the first, although each call passes a new validator; `noY` stays
    // beside it.
    control.addValidators(ValidationService.uniqueValue(['2'], 'Счет уже добавлен'));
    control.replaceOptions({ customValidators: [] });

    const isValid = (value: string) => {
      control.setValue(value);
      return control.Control.valid;
    };
    // `x` passes since the custom validators were emptied, and `1` since its list was replaced.
    // `y` fails by `noY`, `2` by the current list, and the empty text because the field is still
    // required.
    expect(['x', 'y', '1', '2', ''].map(isValid)).toEqual([true, false, true, false, false]);
  });

  it('emit one change, or none, so that a handler of the same control can set them', () => {
    const control = createControl();
    const changes = vi.fn();
    control.ValueChanges.subscribe(changes);
    // Three keys change in one call, and listeners hear of it once.
    control.replaceOptions({ readonly: true, disabled: false, required: false });
    expect(changes).toHaveBeenCalledTimes(1);

    // Without `emitEvent: false` the handler would set off its own event again. So `1` adds just
    // one call to the earlier one, which makes 2.
    control.ValueChanges.subscribe((value) => control.replaceOptions({ required: !value }, { emitEvent: false }));
    control.setValue('1');
    expect([changes.mock.calls.length, control.IsRequired]).toEqual([2, false]);
  });

  it('show no error in an empty field that becomes required after a failed submit', () => {
    const control = createControl({ required: false });
    control.markAsTouched();
    // Turning an optional field into a required one resets the touched state, so the new error
    // stays hidden until the user gets to it.
    control.replaceOptions({ required: true });
    expect([control.Control.valid, control.Control.touched]).toEqual([false, false]);
    control.markAsTouched();
    // The field is required already, so nothing new is demanded and the touched state stays.
    control.replaceOptions({ required: true });
    expect(control.Control.touched).toBe(true);
  });

  it('don’t change the caller’s object, which other controls may share', () => {
    // Writing to a frozen object throws in a module, so any change made in place would fail the
    // test.
    const shared = Object.freeze({ label: 'Телефон' });
    const control = new TextFormControlViewModel('Phone', '', shared);
    control.setReadonly(true);
    control.replaceOptions({ label: 'Почта' });
    // A later change of another key must not bring back the label of the shared object.
    control.replaceOptions({ hint: 'Подсказка' });
    expect(control).toMatchObject({ Readonly: true, Label: 'Почта' });
  });
});

describe('the value of a control', () => {
  it('is set at first without an event and untouched, by the constructor or by the options', () => {
    // `defaultValue` in the options wins over the constructor's argument.
    const control = new TextFormControlViewModel('A', 'first', { defaultValue: 'second' });
    expect([control.getValue(), control.Control.touched]).toEqual(['second', false]);
  });

  it('is set before the listeners are told, and emits no event on request', () => {
    const control = createControl();
    const heard: unknown[] = [];
    // Each pair holds the emitted value and the one the control reports at that moment; they match
    // only if the control is updated first.
    control.ValueChanges.subscribe((value) => heard.push([value, control.CurrentValue]));
    control.setValue('1', false, false);
    expect([control.getValue(), control.Control.touched]).toEqual(['1', false]);
    control.setValue('2');
    expect([heard, control.Control.touched]).toEqual([[['2', '2']], true]);
  });

  it('must be true for a required checkbox', () => {
    const checkbox = new CheckboxFormControlViewModel('Agreed', false, { required: true });
    // `false` is a value, so a plain check for emptiness would let it through.
    expect(checkbox.Control.valid).toBe(false);
    checkbox.setValue(true);
    expect(checkbox.Control.valid).toBe(true);
  });

  it('may be "off" for a required switch, also after its options have changed', () => {
    const urgent = new SwitchToggleFormControlViewModel('Urgent', null, { required: true });
    // Changing an option rebuilds the validators, and the rebuilt ones must accept "off" as well.
    urgent.replaceOptions({ readonly: true });
    expect([urgent.IsRequired, urgent.Control.valid]).toEqual([true, true]);
  });

  it('matches a global pattern every time', () => {
    // A regular expression with the `g` flag remembers where its last match ended. After nine
    // digits a repeated `test` would start at index 9 and fail, so one attempt wouldn't be enough
    // here.
    const control = new TextFormControlViewModel('Kpp', '', { regexp: /^\d{9}$/g });
    const results = [1, 2, 3].map(() => {
      control.setValue('770101001');
      return control.Control.valid;
    });
    expect(results).toEqual([true, true, true]);
  });
});

it('a text area keeps its rows while other options change', () => {
  const area = new TextAreaFormControlViewModel('Text', '', { minRows: 3 });
  // `minRows` isn't passed here, so 3 must survive and not fall back to the default of 1.
  area.replaceOptions({ maxLength: 5 });
  expect([area.MinRows, area.MaxLength]).toEqual([3, 5]);
  expect(new TextAreaFormControlViewModel('Text').MinRows).toBe(1);
});
