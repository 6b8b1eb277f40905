/*
 * Checks how the controls that choose from a list match a value with an item, and what they give
 * back to the form. For the selects, the Angular control holds the list's own item while getValue
 * returns the item's value or the whole item, so many checks compare object identity. Lists are
 * also loaded and replaced after a value was set, to see which changes are announced. The
 * autocomplete is checked for filtering, descriptions and the refusal of unlisted texts.
 */
import { AccountNumberSelectFormControlViewModel } from './account-number-select-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from './autocomplete-input-form-control.view-model';
import { SelectCustomFormControlViewModel } from './select-custom-form-control.view-model';
import { SelectCustomItemModel } from './select-custom-item.model';
import { SelectFormControlViewModel } from './select-form-control.view-model';
import { SelectItemModel } from './select-item.model';
import { SelectProductFormControlItemViewModel } from './select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from './select-product-form-control.view-model';

describe('a select', () => {
  // Each call builds new objects with equal values, so an item from an earlier list can't pass for
  // one from a later list.
  const createItems = () => [new SelectItemModel('A', 'Первый'), new SelectItemModel('B', 'Второй')];

  it('holds the item of its list and returns its value, however it was set', () => {
    const items = createItems();
    const select = new SelectFormControlViewModel('Kind', 'B', items, { required: true });
    expect([select.Control.value, select.getValue()]).toEqual([items[1], 'B']);
    // The copy has another name but the same value, and the value alone decides which item is
    // held.
    select.setValue(new SelectItemModel('A', 'Копия'));
    expect(select.Control.value).toBe(items[0]);
    // An unknown value leaves the field empty, which a required select reports as invalid.
    select.setValue('C');
    expect([select.getValue(), select.Control.valid]).toEqual([null, false]);
  });

  it('finds an id that another answer of the bank gives as a text, and returns it as the list has it', () => {
    // The text "4082" finds the item with the number 4082, and the form gets the number.
    const select = new SelectFormControlViewModel('Vat', '4082', [new SelectItemModel(4081, 'Без НДС'), new SelectItemModel(4082, '10%')]);
    expect(select.getValue()).toBe(4082);
  });

  it('gives the whole item to a form that asks for it', () => {
    const items = createItems();
    expect(new SelectFormControlViewModel('Kind', 'B', items, { resultValue: 'object' }).getValue()).toBe(items[1]);
  });

  it('keeps its value when the list is loaded or replaced', () => {
    // "B" can't be found in an empty list yet, but it must be remembered until the items arrive.
    const select = new SelectFormControlViewModel('Kind', 'B', []);
    const changes = vi.fn();
    select.ValueChanges.subscribe(changes);
    // The second round replaces the list with equal items: the control must move to the new
    // object, without an event, as the value is still "B".
    for (const items of [createItems(), createItems()]) {
      select.ListItems = items;
      expect([select.Control.value === items[1], select.getValue()]).toEqual([true, 'B']);
    }
    expect(changes).not.toHaveBeenCalled();

    // Now "B" is gone from the list, so the value is cleared and this is announced once.
    select.ListItems = createItems().slice(0, 1);
    expect([select.Control.value, changes.mock.calls]).toEqual([null, [[null]]]);
  });

  it('finds custom items by their own rule and accepts objects as values', () => {
    const device = { serial: 1 };
    const items = [
      new SelectCustomItemModel(device, 'Рутокен'),
      new SelectCustomItemModel('B', 'Счёт 40702', '', '', '', '', (item, query) => item.Name.includes(query)),
    ];
    const select = new SelectCustomFormControlViewModel('Device', items[0], items);
    expect(select.getValue()).toBe(device);
    select.setValue('40702');
    expect(select.getValue()).toBe('B');
    select.setValue('C');
    expect([select.Control.value, select.getValue()]).toEqual([null, null]);
  });

  it('takes an account by its id and waits for the accounts', () => {
    const select = new SelectProductFormControlViewModel('Account', '7', [], { required: true });
    const changes = vi.fn();
    select.ValueChanges.subscribe(changes);
    expect([select.getValue(), select.Control.valid]).toEqual([null, false]);
    // The assignment also yields the prepared list, so account is the very object that the select
    // now holds.
    const [account] = (select.ListItems = SelectProductFormControlItemViewModel.prepareBaseData([{ Id: 7, Balance: 900, Limit: 300 }]));
    expect([select.getValue(), account.BalanceWithoutLimit, select.Control.valid]).toEqual([account, 600, true]);
    // Unlike the plain select above, this one announces the account once when the list arrives.
    expect(changes.mock.calls).toEqual([[account]]);
  });

  it('groups account numbers in copies of the items', () => {
    const item = new SelectItemModel('1', '40702810500000000001');
    const select = new AccountNumberSelectFormControlViewModel('Account', '1', [item]);
    // Only the copy's name is grouped, into 5, 3, 1, 4 and 7 digits; the caller's item and the
    // value "1" stay as they were.
    expect([select.ListItems[0].Name, item.Name, select.getValue()]).toEqual(['40702 810 5 0000 0000001', '40702810500000000001', '1']);
  });
});

describe('an autocomplete', () => {
  const createItems = () => [new SelectItemModel('044525225', 'СБЕРЕГАТЕЛЬНЫЙ', 'Москва'), new SelectItemModel(77, 'Тверской')];

  // Case doesn't matter, and name, description and a textual value are searched. The numeric value
  // 77 isn't, so "77" finds nothing; an empty query shows every item.
  it.each([
    ['сберег', [true, false]],
    ['моск', [true, false]],
    ['0445', [true, false]],
    ['77', [false, false]],
    ['', [true, true]],
  ])('shows for "%s" the items whose texts contain it', (query, visible) => {
    const control = new AutocompleteInputFormControlViewModel('Bik', '', createItems());
    for (const item of control.items) control.updateVisibility(query, item);
    expect(control.items.map(({ Visible }) => Visible)).toEqual(visible);
  });

  it('shows the chosen item’s description and refuses other texts', () => {
    const control = new AutocompleteInputFormControlViewModel('Bik', '044525225', createItems(), { checkValueInItems: true });
    expect([control.Description, control.Control.valid]).toEqual(['Москва', true]);
    // One digit differs from the listed value, so checkValueInItems refuses it.
    control.setValue('044525226');
    // Leaving the field looks the item up again; with none found, the old description has to go.
    control.inputBlurEvent();
    expect([control.Description, control.Control.valid]).toEqual(['', false]);
    // Choosing an item marks it and sets the description, but doesn't itself write the control's
    // value.
    control.itemSelectedEvent(control.items[1]);
    expect(control.getSelectedItem()).toBe(control.items[1]);
  });
});
