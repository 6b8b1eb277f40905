/*
 * Tests the form base with two forms. The claim form shows that values of many kinds survive
 * filling, reset and refilling, and that each required field is really needed. The form with two
 * fields runs on fake timers and covers the delays, the counter, the exchange of controls, nested
 * groups and lists from the bank. A table for `isEquivalent` ends it.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { of } from 'rxjs';

import { tellFactsChange } from 'corvane/core/storage/changes';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ClaimFormViewModel, createClaim } from './claim-form.testing';
import { FormBaseViewModel } from './form-base.view-model';
import { isEquivalent } from 'corvane/other-front-ends/core/forms/base/is-equivalent';

/**
 * Shared by the tests, so none of them may change it; `toModel` writes into an object of its own.
 */
const claim = createClaim();

describe('a form with every kind of control', () => {
  it('is filled, reset, restored and submitted without losing a value', () => {
    const form = new ClaimFormViewModel();
    expect(form.Form.valid).toBe(false);

    form.fromModel(claim);
    expect(form.Form.valid).toBe(true);
    expect(form.Form.touched).toBe(false);
    const saved = form.toModel();
    expect(saved).toEqual(claim);

    form.markAsTouched();
    // `reset` passes each value through the control's `viewFormat`, so the field holds the text
    // `100,00` while the model gives the number 100.
    form.reset({ Amount: 100, Kind: 7 });
    expect(form.Form.touched || form.Form.valid).toBe(false);
    expect(form.Form.value).toMatchObject({ Amount: '100,00', Name: null });
    // Keeps the fields that still hold something. Only null and an empty list count as empty, so a
    // checkbox that came back as `false` would fail the test.
    const emptied = Object.entries(form.toModel()).filter(([, value]) => value !== null && !(Array.isArray(value) && !value.length));
    expect(emptied).toEqual([
      ['Amount', 100],
      ['Kind', 7],
    ]);

    form.fromModel(saved);
    expect(form.toModel()).toEqual(claim);
    expect(form.Form.valid).toBe(true);
  });

  // This form is built while the tests are being collected, just to get the names; each test then
  // makes its own.
  it.each(new ClaimFormViewModel().Controls.filter(({ IsRequired }) => IsRequired).map(({ Name }) => Name))(
    'refuses a submit without %s',
    (name) => {
      // The form is valid before one field is emptied, so only that field can make it invalid.
      const form = new ClaimFormViewModel();
      form.fromModel(claim);
      form.getControl(name)?.resetValue();
      expect(form.Form.valid).toBe(false);
    },
  );
});

/**
 * `A` is required and empty, `B` is optional and filled: the form starts invalid, with 0 of 1
 * counted.
 */
class PairFormViewModel extends FormBaseViewModel {
  getControls(): FormControlViewModel[] {
    return [new TextFormControlViewModel('A', '', { required: true }), new TextFormControlViewModel('B', 'b')];
  }
}

describe('FormBaseViewModel', () => {
  let form: PairFormViewModel;

  beforeEach(() => {
    vi.useFakeTimers();
    form = new PairFormViewModel(() => null);
    form.initialize({ useControlCounter: true });
  });
  afterEach(() => vi.useRealTimers());

  it('reads its validity and counts the filled fields once the form has been quiet for 100 ms', () => {
    expect([form.Valid, form.ControlCounter?.Filled, form.ControlCounter?.Total]).toEqual([false, 0, 1]);
    // Each letter starts the wait of 100 ms anew. They come at 0, 50 and 100 ms and the loop ends
    // at 150, so 49 more make 199, still too early, and the next one makes 200.
    for (const letter of 'abc') {
      form.setFormValue('A', letter);
      vi.advanceTimersByTime(50);
    }
    vi.advanceTimersByTime(49);
    expect(form.Valid).toBe(false);
    vi.advanceTimersByTime(1);
    expect([form.Valid, form.valid(), form.ControlCounter?.Filled]).toEqual([true, true, 1]);
  });

  it('counts `false` as an answer, and a field once even when it is added twice', () => {
    const resident = new RadioButtonFormControlViewModel('Resident', false, [new RadioButtonItemViewModel('Нет', false)], {
      required: true,
    });
    // The total rises from 1 to 2 and not to 3. The one filled field is `resident`, as `A` is
    // still empty.
    form.ControlCounter?.add([resident, resident]);
    expect([form.ControlCounter?.Filled, form.ControlCounter?.Total]).toEqual([1, 2]);
  });

  it('doesn’t change `Valid` of a form that sets it itself, and follows the form once it is initialised again', () => {
    form.initialize({ offCheckValidForm: true });
    form.setFormValue('A', 'a');
    vi.advanceTimersByTime(1000);
    expect(form.Valid).toBe(false);

    form.initialize();
    // `initialize` has made new controls, so the earlier text in `A` is gone.
    form.setFormValue('A', 'a');
    vi.advanceTimersByTime(100);
    expect(form.Valid).toBe(true);
  });

  it('emits the names of the changed controls, each once', () => {
    const all = vi.fn();
    const withoutA = vi.fn();
    form.formValueChanges().subscribe(all);
    form.formValueChanges({ excludeFields: ['A'], debounceTime: 300 }).subscribe(withoutA);

    // The first listener gets both names at 100 ms. The second has left out `A` and waits until
    // 300 ms for `B`.
    for (const name of ['A', 'B', 'A']) form.setFormValue(name, 'x');
    form.setFormValue('B', 'silent', false);
    vi.advanceTimersByTime(100);
    expect(all.mock.calls).toEqual([[['A', 'B']]]);
    expect(withoutA).not.toHaveBeenCalled();
    vi.advanceTimersByTime(200);
    expect(withoutA.mock.calls).toEqual([[['B']]]);

    // Only an excluded field changes, so the second listener isn't called however long it waits.
    form.setFormValue('A', 'y');
    vi.advanceTimersByTime(1000);
    expect(withoutA).toHaveBeenCalledTimes(1);
    expect(all).toHaveBeenLastCalledWith(['A']);
  });

  it('keeps the form group, the list and the name map equal when controls are added or removed', () => {
    // The names as the list, the map and the form group have them. Only the maps are sorted: the
    // list has to show that the new `A` took the old one's place.
    const names = () => [
      form.Controls.map(({ Name }) => Name),
      ...[form.ControlsMap, form.Form.controls].map((map) => Object.keys(map).sort()),
    ];
    const newA = new TextFormControlViewModel('A', 'new');
    form.setControl(newA);
    form.setControl(new TextFormControlViewModel('C'));
    expect(names()).toEqual([
      ['A', 'B', 'C'],
      ['A', 'B', 'C'],
      ['A', 'B', 'C'],
    ]);
    expect(form.Form.get('A')).toBe(newA.Control);

    form.removeControls(['A', 'C']);
    expect(names()).toEqual([['B'], ['B'], ['B']]);
    expect(form.getFormValue('A')).toBeUndefined();
  });

  it('marks the fields of nested forms touched', () => {
    // This group is in no control of the form, so it is reached only by walking down `Form`
    // itself.
    const nested = new FormGroup({ Street: new FormControl('') });
    form.Form.setControl('Address', nested);
    form.markAsTouched();
    expect(nested.controls.Street.touched && form.ControlsMap['B'].Control.touched).toBe(true);
  });

  it('keeps its lists as the bank has them: from the beginning until its end, but not while it is being sent', () => {
    let bank = ['a'];
    const heard: string[][] = [];
    form
      .readList(
        () => of(bank),
        (list) => heard.push(list),
      )
      .subscribe();
    // Gives the bank a new list, announces the change and leaves time for the form to read it.
    const change = (list: string[]) => {
      bank = list;
      tellFactsChange();
      vi.advanceTimersByTime(200);
    };
    change(['b']);
    expect(heard).toEqual([]);
    form.listen();
    // The second call mustn't bring a list twice: `b` is heard once.
    form.listen();
    change(['c']);
    form.isUnderWay = true;
    change(['d']);
    expect(heard).toEqual([['b'], ['c']]);
    // The end of the work reads the list again, so `d`, held back until now, arrives here; `e`
    // comes after the form's end and isn't heard.
    form.isUnderWay = false;
    form.unsubscribeFromChanges();
    change(['e']);
    expect(heard).toEqual([['b'], ['c'], ['d']]);
  });

  it('tells late subscribers that it is ready', () => {
    const ready = vi.fn();
    // `initialize` has already completed `OnInit`, and an `AsyncSubject` still gives its last
    // value to a new subscriber.
    form.OnInit.subscribe(ready);
    expect(ready.mock.calls).toEqual([[true]]);
  });
});

// The number 0 equals its text `0`, and the extra `_b` is ignored, while the extra `c` makes a
// difference.
it.each([
  [{ a: 0 }, { a: '0' }, true],
  [{ a: null }, { a: '' }, true],
  [{ a: 1, _b: 2 }, { a: 1 }, true],
  [{ a: 0 }, { a: '' }, false],
  [{ a: 1 }, { a: 1, c: 1 }, false],
])('compares the data of %o and %o: %s', (a, b, expected) => {
  expect(isEquivalent(a, b)).toBe(expected);
});
