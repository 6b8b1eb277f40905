/*
 * Tests a group with two real controls, first together and then after one has been left out.
 */
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { FormControlsGroupViewModel } from './form-controls-group.view-model';

it('a group of controls emits all values together and forgets its former controls', () => {
  const amount = new AmountFormControlViewModel('Amount', 5, { minValue: 1 });
  const nds = new TextFormControlViewModel('NdsTypeId', '20');
  const group = new FormControlsGroupViewModel([]);
  const changes = vi.fn();
  group.ValueChanges.subscribe(changes);

  group.initialize([amount, undefined, nds]);
  amount.setValue(0);
  // Neither `initialize` nor the undefined entry causes an emission. The value 0 is below the
  // minimum of 1, so it is emitted but makes the group invalid.
  expect(changes.mock.calls).toEqual([[{ Amount: 0, NdsTypeId: '20' }]]);
  expect(group.Valid).toBe(false);

  group.initialize([nds]);
  amount.setValue(7);
  // The count stays at one.
  expect(changes).toHaveBeenCalledTimes(1);
});
