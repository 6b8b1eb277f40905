import { getVatSum } from './vat.utils';

it.each([
  [1000, 20, true, 166.67],
  [1000, 20, false, 200],
  [100, 0, true, 0],
  // The exact result is 1.005, which binary arithmetic makes slightly smaller.
  [20.1, 5, false, 1.01],
])('the VAT of %d at %d%%, included: %s, is %d', (amount, percent, isIncluded, vat) => {
  expect(getVatSum(amount, percent, isIncluded)).toBe(vat);
});
