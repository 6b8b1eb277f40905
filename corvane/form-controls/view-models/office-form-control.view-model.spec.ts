/*
 * Checks how the office field reacts when the chosen account changes, with a stubbed search in
 * place of the directory. The first test answers at once and follows the choice, the second
 * controls when and how answers arrive.
 */
import { Observable, of, Subject, throwError } from 'rxjs';

import { OfficeFormControlViewModel, PickableOffice } from './office-form-control.view-model';
import { SelectProductFormControlItemViewModel } from './select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from './select-product-form-control.view-model';

describe('the office of an account', () => {
  const offices: PickableOffice[] = [
    { AbsCode: 11, Objname: 'Центральное' },
    { AbsCode: '12', Objname: 'Северное', Addr: 'Лесная, 1' },
    { AbsCode: 13, Objname: 'Южное' },
  ];
  // The first account's `OperDepCode` matches none of the offices, the second's matches code 13,
  // and the third has no office code to search with.
  const accounts = SelectProductFormControlItemViewModel.prepareBaseData([
    { Id: 1, OfficeCode: '099', OperDepCode: '77' },
    { Id: 2, OfficeCode: '100', OperDepCode: '13' },
    { Id: 3 },
  ] as object[]);

  let office: OfficeFormControlViewModel;
  let account: SelectProductFormControlViewModel;
  const chosen = () => [office.CurrentValue?.Name, office.Control.valid, office.Readonly];

  beforeEach(() => {
    office = new OfficeFormControlViewModel('Office', null, { required: true });
    account = new SelectProductFormControlViewModel('Account', null, accounts);
  });

  it('follows the account: it offers its offices, locks a single one and keeps a valid choice', () => {
    const asked = vi.fn(() => of(offices));
    // The code is set before there are offices. It finds its item only when the first account's
    // list arrives.
    office.setValue('12');
    office.followAccount(account, asked).subscribe();
    expect([chosen(), asked.mock.calls.length]).toEqual([[undefined, false, false], 0]);

    account.setValue(1);
    expect([chosen(), office.ListItems.length]).toEqual([['Северное', true, false], 3]);
    expect(asked).toHaveBeenLastCalledWith(
      { absCode: '099', officeService: 'Расчетно-кассовое обслуживание,Расчетные счета', abs: 1 },
      accounts[0],
    );

    account.setValue(2);
    // The text '13' equals the number 13 here. The former choice, 12, is no longer offered, so the
    // single office replaces it.
    expect([chosen(), office.ListItems.length]).toEqual([['Южное', true, true], 1]);
    // A single office stays locked, even when the field is asked to unlock.
    office.setReadonly(false);
    expect(office.Readonly).toBe(true);

    // Without an office code the list is emptied and no search starts.
    account.setValue(3);
    expect([chosen(), office.ListItems.length]).toEqual([[undefined, false, false], 0]);
  });

  it('offers no offices of a former account, even when an answer comes late or fails', () => {
    const first = new Subject<PickableOffice[]>();
    // One answer per search: the first stays open, the second fails and the third succeeds.
    const answers: Observable<PickableOffice[]>[] = [first, throwError(() => new Error()), of(offices)];
    office.followAccount(account, () => answers.shift()!).subscribe();

    account.setValue(1);
    expect(office.Loading).toBe(true);
    account.setValue(2);
    // The switch to the second account has ended the first search, so its late answer must change
    // nothing.
    first.next(offices);
    expect([office.Failed, office.Loading, office.ListItems.length]).toEqual([true, false, 0]);

    // The retry searches again for the second account, whose only office is then chosen and
    // locked.
    office.retry();
    expect([office.Failed, chosen()]).toEqual([false, ['Южное', true, true]]);
  });
});
