/*
 * Tests how LinesFormViewModel keeps a list of line forms in step with the form that owns them.
 * The owner is a payee with one required name, and each line is an account with one required
 * number. The tests of the block add, change and remove lines on a freshly initialized payee and
 * read the outcome from the owner: its validity, its counter of required fields and the array
 * among its controls.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { FormBaseViewModel } from '../base/form-base.view-model';
import { LinesFormViewModel } from './lines-form.view-model';

interface Account {
  Number: string;
}

class AccountFormViewModel extends FormBaseViewModel<Account, 'Number'> {
  getControls(): FormControlViewModel[] {
    return [new TextFormControlViewModel('Number', '', { required: true })];
  }

  override fromModel(account: Account): void {
    this.setFormValue('Number', account.Number);
  }

  override updateModel(account: Account): void {
    account.Number = this.getFormValue('Number');
  }
}

class PayeeFormViewModel extends FormBaseViewModel<object, 'Name'> {
  readonly Accounts = new LinesFormViewModel(this, 'Accounts', () => new AccountFormViewModel(() => ({ Number: '' })));

  getControls(): FormControlViewModel[] {
    return [new TextFormControlViewModel('Name', 'Мир', { required: true })];
  }
}

describe('LinesFormViewModel', () => {
  let payee: PayeeFormViewModel;

  beforeEach(() => {
    payee = new PayeeFormViewModel(() => ({}));
    payee.initialize({ useControlCounter: true });
  });

  it('makes the form invalid with an invalid line, and leaves the form with the last line', () => {
    const { Accounts } = payee;
    expect(payee.Form.valid).toBe(true);

    Accounts.add();
    Accounts.add({ Number: '2' });
    // Three fields are required: the name and one number for each line. The name and '2' are
    // filled and the first line is empty, hence 2 of 3 and an invalid form.
    expect([payee.Form.valid, payee.ControlCounter?.Filled, payee.ControlCounter?.Total]).toEqual([false, 2, 3]);
    payee.markAsTouched();
    expect(Accounts.Lines[0].ControlsMap.Number.Control.touched).toBe(true);

    Accounts.removeAt(0);
    expect([payee.Form.valid, Accounts.toModels()]).toEqual([true, [{ Number: '2' }]]);
    Accounts.Lines[0].setFormValue('Number', '');
    expect(payee.Form.valid).toBe(false);
    Accounts.clear();
    expect([payee.Form.valid, payee.Form.contains('Accounts'), payee.ControlCounter?.Total]).toEqual([true, false, 1]);
  });

  it('emits the values of its lines at every change, and ends them with the form', () => {
    const { Accounts } = payee;
    const seen: string[][] = [];
    Accounts.Changes.subscribe(() => seen.push(Accounts.getFormValues('Number')));
    Accounts.fromModels([{ Number: '1' }, { Number: '2' }]);
    Accounts.Lines[1].setFormValue('Number', '3');
    Accounts.removeAt(0);
    // A line is filled before it joins the array, so each add emits once. Lines is replaced before
    // the array changes, so the subscriber already reads the new list, down to ['3'] after the
    // removal.
    expect(seen).toEqual([['1'], ['1', '2'], ['1', '3'], ['3']]);

    const ended = vi.fn();
    Accounts.Lines[0].takeUntil$.subscribe(ended);
    payee.unsubscribeFromChanges();
    expect(ended).toHaveBeenCalled();
  });
});

it('knows the names of its controls', () => {
  const form = new PayeeFormViewModel(() => ({}));
  // @ts-expect-error: a misspelt name doesn't compile
  expect(form.getControl('Nmae')).toBeUndefined();
});
