/*
 * Checks how fields convert between what they show and what the form gets, and which values they
 * accept. The fields are built directly, without a rendered component, and compared through
 * `Control.value` for the shown text and `getValue` for the form's value. The last test joins two
 * fields through a shared service, so that a change of one also decides the validity of the other.
 */
import { AppOptions } from 'corvane/app/app.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { AccountNumberAutocompleteInputFormControlViewModel } from './account-number-autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from './change-bik-account.service';
import { FormControlOptions } from './form-control.options';
import { PhoneFormControlViewModel } from './phone-form-control.view-model';
import { getInnControlOptions, getInnFLControlOptions, getOgrnControlOptions } from './requisite-control.options';
import { SelectItemModel } from './select-item.model';
import { TextAreaFormControlViewModel } from './text-area-form-control.view-model';
import { TextAreaPrefillFormControlViewModel } from './text-area-prefill-form-control.view-model';
import { TextFormControlViewModel } from './text-form-control.view-model';
import { TimePeriodFormControlViewModel } from './time-period-form-control.view-model';

keepOptions(AppOptions.Instance);

const account = '40702810500000000001';
/**
 * The same 20 digits as above, in groups of 5, 3, 1, 4 and 7.
 */
const grouped = '40702 810 5 0000 0000001';

describe('a phone field', () => {
  it.each<[string, FormControlOptions | undefined, string, string]>([
    ['', undefined, '+7 (999) 999-99-99', '+X (XXX) XXX-XX-XX'],
    ['8 (999) 999-99-99', undefined, '8 (999) 999-99-99', '8 (XXX) XXX-XX-XX'],
    ['', { placeholder: 'Телефон', inputType: 'text' }, '+7 (999) 999-99-99', 'Телефон'],
  ])('with the mask "%s" and the options %o shows %s', (phoneMask, options, mask, placeholder) => {
    AppOptions.setOptions({ phoneMask });
    const phone = new PhoneFormControlViewModel('Phone', '', options);
    expect(phone).toMatchObject({ InputType: 'tel', KwMask: { mask, unMask: true }, Placeholder: placeholder });
    // Four digits are too few for a phone number, whatever the mask.
    phone.setValue('7916');
    expect(phone.Control.errors).toHaveProperty('phone');
  });

  // Ten digits get a 7 in front, and a leading 8 of eleven digits becomes 7. Texts with an
  // extension or a name, foreign numbers and short ones stay as they were stored and count as
  // valid.
  it.each([
    ['+7 495 123-45-67', '74951234567'],
    ['8 (495) 123‑45‑67', '74951234567'],
    ['4951234567', '74951234567'],
    ['+8 916 111-22-33', '79161112233'],
    ['+7 495 123-45-67 доб. 12', '+7 495 123-45-67 доб. 12'],
    ['495 123-45-67, Анна', '495 123-45-67, Анна'],
    ['+49 30 123456', '+49 30 123456'],
    ['23-45-67', '23-45-67'],
  ])('takes the stored number %s before it is drawn', (stored, value) => {
    const phone = new PhoneFormControlViewModel('Phone', stored);
    expect([phone.getValue(), phone.Control.errors]).toEqual([value, null]);
  });

  // The number 7916 fails the field's own phone check in the test above. Here it passes, because
  // the given validators take the place of that check.
  it('is checked only by the validators that it is given', () => {
    const phone = new PhoneFormControlViewModel('Phone', '7916', { customValidators: [() => null] });
    expect(phone.Control.valid).toBe(true);
  });
});

it('an account number is shown in groups and read without spaces, both set and typed', () => {
  const control = new AccountNumberAutocompleteInputFormControlViewModel(
    'Account',
    account,
    [new SelectItemModel(account, account, 'Банк')],
    { regexp: /^x$/, maxLength: 20 },
  );
  // The shown text has 24 characters with its four spaces, so `maxLength: 20` holds only if the
  // spaces don't count. The account doesn't match `regexp` either, yet the field has to be valid.
  expect([control.Control.value, control.getValue(), control.Control.valid, control.Description]).toEqual([grouped, account, true, 'Банк']);
  // Writing to `Control` imitates typing: it bypasses `viewFormat`, so the control holds the
  // account without spaces.
  control.Control.setValue(account);
  expect([control.getValue(), control.Control.valid]).toEqual([account, true]);
  // One digit is missing: 19 instead of 20.
  control.setValue('4070281050000000000');
  expect(control.Control.valid).toBe(false);
});

it('a payment purpose written in several lines is sent as one line', () => {
  const purpose = new TextAreaFormControlViewModel('Purpose', 'Оплата\nпо счёту\t№ 5', { isOneLine: true });
  // The control keeps the line break and the tab. Only the value that is read out has a space for
  // each.
  expect([purpose.Control.value, purpose.getValue()]).toEqual(['Оплата\nпо счёту\t№ 5', 'Оплата по счёту № 5']);
});

it('a text with a fixed beginning counts and combines both parts', () => {
  const area = new TextAreaPrefillFormControlViewModel('Purpose', 'по договору', { prefillPart: 'За ООО "А" ' });
  // The beginning has 11 characters with its final space and the typed part has 11, which makes
  // 22. `getValue` leaves the beginning out.
  expect([area.CombinedValue, area.SymbolsCount, area.getValue()]).toEqual(['За ООО "А" по договору', 22, 'по договору']);
  const changes = vi.fn();
  area.ValueChanges.subscribe(changes);
  // Setting the same beginning again must not emit. Removing it below emits once and leaves the 11
  // typed characters.
  area.PrefillPart = 'За ООО "А" ';
  expect(changes).not.toHaveBeenCalled();
  area.PrefillPart = '';
  expect([area.SymbolsCount, changes.mock.calls.length]).toEqual([11, 1]);
});

it('a time is also emitted to late subscribers', () => {
  const time = new TimePeriodFormControlViewModel('Time', '10:00', { customRequired: true });
  const heard: unknown[] = [];
  // The subscription comes after the constructor has set 10:00, so the stream has to repeat its
  // latest value. Later changes arrive both through the view model and directly from the control.
  time.currentValue$.subscribe((value) => heard.push(value));
  time.setValue('11:00');
  time.Control.setValue('12:00');
  expect([heard, time.custromRequired]).toEqual([['10:00', '11:00', '12:00'], true]);
});

// The wrong company INN and the wrong OGRN differ from the right ones only in the last digit, the
// check digit. The wrong INN of a person is a company's valid one, with 10 digits instead of 12.
it.each([
  ['the INN of a company', getInnControlOptions(), '7707083893', '7707083894'],
  ["a person's INN", getInnFLControlOptions(), '500100732259', '7707083893'],
  ['an OGRN', getOgrnControlOptions({ required: false }), '1027700132195', '1027700132196'],
])('the ready options accept %s and nothing else', (_, options, right, wrong) => {
  const isValid = (value: string) => new TextFormControlViewModel('Requisite', value, options).Control.valid;
  expect([isValid(right), isValid(wrong)]).toEqual([true, false]);
});

it('an account and a BIC are both checked again when one of them changes', () => {
  const accountControl = new TextFormControlViewModel('Account');
  const bikControl = new TextFormControlViewModel('Bik');
  const accbik = new ChangeBikAccountService();
  accbik.setControls(accountControl, bikControl, []);
  // The service knows both controls by now. `replaceOptions` also renews the validators, which
  // `setOptions` alone wouldn't do.
  for (const control of [accountControl, bikControl]) control.replaceOptions({ accbik });

  const areValid = () => [accountControl.Control.valid, bikControl.Control.valid];
  bikControl.setValue('044525225');
  accountControl.setValue('40702810138000000001');
  const first = areValid();
  // The ninth digit of an account is a check digit that depends on the BIC. All ten digits are
  // tried, and exactly one may fit.
  const right = Array.from({ length: 10 }, (_, key) => `40702810${key}38000000001`).filter((number) => {
    accountControl.setValue(number);
    return accountControl.Control.valid && bikControl.Control.valid;
  });
  expect(right).toHaveLength(1);
  // Whether the first number fits doesn't matter here; both fields have to agree on it.
  expect(first[0]).toBe(first[1]);

  // The search has left the account with the digit 9, so the fitting number is set again before
  // the BIC changes.
  accountControl.setValue(right[0]);
  bikControl.setValue('044525974');
  expect(areValid()).toEqual([false, false]);
  // Without a BIC there is nothing to compare the account with, so both fields become valid.
  bikControl.setValue('');
  expect(areValid()).toEqual([true, true]);
});
