/*
 * Checks how an amount turns from a number into shown text and back, and how its limits follow the
 * options and the paying account. The first group calls the format methods directly. The second
 * sets values through the view model or its Angular control and reads the resulting errors, the
 * warning flag and the value for the form.
 */
import { AmountFormControlViewModel } from './amount-form-control.view-model';

/**
 * The fields are written after construction, so digit limits and maxValueWithLimit apply from the
 * next method call without passing through setOptions.
 */
const createAmount = (fields: Partial<AmountFormControlViewModel> = {}) => Object.assign(new AmountFormControlViewModel('Amount'), fields);

describe('the format of an amount', () => {
  // Showing pads a fraction but never cuts it, hence "12 146,4678". The last row is a tiny
  // negative number: rounding to ten decimals leaves a zero, and valueClear drops any minus sign.
  it.each([
    [567.5, '567,50'],
    [100, '100,00'],
    [0, '0,00'],
    [null, ''],
    ['', ''],
    ['12,', '12,00'],
    [12146.4678, '12 146,4678'],
    ['1 234 567.8', '1 234 567,80'],
    [0.1 + 0.2, '0,30'],
    [0.3 - 0.1 * 3, '0,00'],
  ])('shows %s as "%s"', (value, shown) => {
    expect(createAmount().viewFormat(value)).toBe(shown);
  });

  // Text without digits is cleared to an empty string and reads as 0; it is modelFormat that turns
  // an empty field into null.
  it.each([
    ['234,5', 234.5],
    ['12,', 12],
    ['12 146,50', 12146.5],
    ['567.5', 567.5],
    ['', 0],
    ['рублей', 0],
  ])('reads "%s" as %s', (text, amount) => expect(createAmount().valueToNumber(text)).toBe(amount));

  // With three integer digits, "12345" has no separator, so the surplus 4 is taken for one and
  // dropped: "123" and "5" remain. MaxLengthNumbers doesn't count the separator, so "12,345"
  // passes a limit of 5.
  it.each([
    ['1,2345', {}, '1,23'],
    ['1,2,3', {}, '1,23'],
    ['12345', { MaxLengthInteger: 3 }, '123,5'],
    ['1234,56', { MaxLengthInteger: 3 }, '123,56'],
    ['1234567', { MaxLengthNumbers: 5 }, '12345'],
    ['12,345678', { MaxLengthNumbers: 5 }, '12,345'],
    ['1234567,8', { MaxLengthNumbers: 5 }, '12345'],
    ['30,5', { FractionSize: 0 }, '30'],
    ['12345', { FractionSize: 0, MaxLengthInteger: 3 }, '123'],
  ])('limits the typed "%s" with %o to "%s"', (typed, limits, kept) => expect(createAmount(limits).valueToString(typed)).toBe(kept));

  it.each([
    ['200,50', '200,5'],
    ['200,00', '200'],
    ['200', '200'],
  ])('shortens "%s" to "%s"', (text, short) => expect(createAmount().hideZeroFraction(text)).toBe(short));

  it('shows a number of days without groups and fraction', () => {
    const days = new AmountFormControlViewModel('Days', 1030, { fractionSize: 0, withSeparator: false, autoFractionZero: false });
    expect([days.Control.value, days.getValue()]).toEqual(['1030', 1030]);
  });
});

describe('the limits of an amount', () => {
  const errorsFor = (amount: AmountFormControlViewModel, value: unknown) => {
    amount.setValue(value);
    return amount.Control.errors;
  };

  it('apply to formatted and to typed numbers, and not to an empty field', () => {
    const amount = new AmountFormControlViewModel('Amount', null, { minValue: 1000, maxValue: 2000 });
    // Both bounds are inclusive: 1000 and 2000 are valid.
    expect([null, 999.99, 1000, '2 000,00', 2000.01].map((value) => errorsFor(amount, value))).toEqual([
      null,
      { minValue: { value: 1000 } },
      null,
      null,
      { maxValue: { value: 2000 } },
    ]);
    // Writing to the control directly bypasses the view model's formatting, so the limits have to
    // cope with a bare number as well as with grouped text.
    amount.Control.setValue(2500);
    expect([amount.getValue(), amount.Control.errors]).toEqual([2500, { maxValue: { value: 2000 } }]);
    amount.Control.setValue('');
    expect([amount.getValue(), amount.Control.errors]).toEqual([null, null]);
  });

  // After the product come strict, the preset fields, and the expected MaxAmount and maxValue. A
  // minimum balance gives 900 - 300 = 600. A debt alone gives a maximum of 0, but with a minimum
  // balance there is no maximum at all.
  it.each([
    ['a strict balance', { Balance: 500 }, true, {}, 500, 500],
    ['a balance that only warns', { Balance: '500.00' }, false, {}, 500, undefined],
    ['a debt', { Balance: -5 }, true, {}, 0, 0],
    ['a minimum balance', { Balance: 900, Limit: 300 }, true, { maxValueWithLimit: true }, 600, 600],
    ['a debt under a minimum balance', { Balance: -5, Limit: 300 }, true, { maxValueWithLimit: true }, undefined, undefined],
  ])('follow the chosen account: %s', (_, product, strict, fields, maxAmount, maxValue) => {
    const amount = createAmount(fields);
    amount.setProduct({ Currency: 'RUB', ...product }, strict);
    expect([amount.Currency, amount.MaxAmount, amount.maxValue]).toEqual(['RUB', maxAmount, maxValue]);
    if (maxAmount === undefined) return;
    // One kopeck too much raises the warning in each case, but an error only where the maximum is
    // strict.
    expect(errorsFor(amount, maxAmount + 0.01)).toEqual(maxValue === undefined ? null : { maxValue: { value: maxValue } });
    expect(amount.ShowAmountOverlimit).toBe(true);
    amount.setMaxValue();
    expect([amount.ShowAmountOverlimit, amount.getValue()]).toEqual([false, maxAmount]);
  });

  it('remain those of the chosen account when other options change', () => {
    const amount = new AmountFormControlViewModel('Amount', null, { currency: 'RUB', maxValue: 1000 });
    amount.setProduct({ Currency: 'USD', Balance: 500 });
    amount.replaceOptions({ maxValueWarning: 'Не хватает' });
    // 501 lies between the account's 500 and the option's 1000, so the error shows which maximum
    // is in force.
    expect([amount.Currency, errorsFor(amount, 501)]).toEqual(['USD', { maxValue: { value: 500 } }]);
  });

  it('offer nothing from an account below its minimum balance, and only whole kopecks from any other', () => {
    const amount = createAmount({ maxValueWithLimit: true });
    // 100 - 300 gives a MaxAmount of -200, which setMaxValue and the warning both treat as 0.
    amount.setProduct({ Balance: 100, Limit: 300 });
    expect(amount.ShowAmountOverlimit).toBe(false);
    amount.setMaxValue();
    expect(amount.Control.value).toBe('0,00');
    amount.setProduct({ Balance: 900.1, Limit: 300.2 });
    amount.setMaxValue();
    expect(amount.Control.value).toBe('599,90');
  });

  it('show no error for an amount of 0 when the account changes', () => {
    const amount = new AmountFormControlViewModel('Amount', null, { minValue: 1 });
    amount.setValue(0);
    amount.setProduct({ Balance: 10 });
    // 0 is below the minimum of 1, so the control stays invalid; setProduct only takes back its
    // touched state.
    expect([amount.Control.touched, amount.Control.valid]).toEqual([false, false]);
  });
});
