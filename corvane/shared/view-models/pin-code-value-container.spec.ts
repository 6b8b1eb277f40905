/*
 * Types texts into a container for four digits and compares its value, its state and the
 * announcements collected from `debounceComplete`.
 */
import { PinCodeValueContainer } from './pin-code-value-container';

describe('PinCodeValueContainer', () => {
  function type(...texts: (string | undefined)[]) {
    const pin = new PinCodeValueContainer(4);
    const announced: boolean[] = [];
    // The subscription comes before the updates, since a `Subject` doesn't replay earlier values.
    pin.debounceComplete.subscribe((complete) => announced.push(complete));
    texts.forEach((text) => pin.update(text));
    return { pin, announced };
  }

  // Each text replaces the whole input. "12345" fills only four items, and "123" empties the
  // fourth without an announcement.
  it.each([
    ['a part', ['10'], '10', false, []],
    ['all digits', ['1000'], '1000', true, [true]],
    ['a digit too many, which completes it again', ['1234', '12345'], '1234', true, [true, true]],
    ['a digit taken back', ['1234', '123'], '123', false, [true]],
    ['nothing', ['1234', undefined], '', false, [true]],
  ])('holds %s', (_, texts, value, complete, announcements) => {
    const { pin, announced } = type(...texts);

    expect([pin.getValue(), pin.Complete, announced]).toEqual([value, complete, announcements]);
    expect(pin.Items.map(({ Filled }) => Filled)).toEqual([0, 1, 2, 3].map((index) => index < value.length));
  });

  it('starts a new attempt after a wrong PIN', () => {
    const { pin, announced } = type('1234');
    const { Items } = pin;
    pin.Valid = false;

    pin.reset();

    // A reset replaces the array, so a reference taken earlier still holds the old digits.
    expect(pin.Items).not.toBe(Items);
    expect([pin.getValue(), pin.Valid, pin.Complete, announced]).toEqual(['', true, false, [true, false]]);
  });
});
