import { getVatSum } from './vat.utils';

it.each([
  [1000, 20, true, 166.67],
  [1000, 20, false, 200],
  [100, 0, true, 0],
  // The exact results end in half a kopeck, which binary arithmetic makes slightly smaller.
  [20.1, 5, false, 1.01],
  [18.63, 20, true, 3.11],
])('the VAT of %d at %d%%, included: %s, is %d', (amount, percent, isIncluded, vat) => {
  expect(getVatSum(amount, percent, isIncluded)).toBe(vat);
});
