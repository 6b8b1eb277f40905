/*
 * Checks how account numbers are grouped, assigned to a kind of payee and matched with a bank's
 * BIC. Tables of cases cover the formatting, the kinds and real accounts; the last test tries out
 * the digits of a control key.
 */
import {
  checkCurrencyAcc,
  formatUnderCaption,
  isAccBudget,
  isAccNumberOfFL,
  parseAccountNumber,
  validateRsCheckSum,
} from './account-number.utils';

describe('account numbers', () => {
  // Points are dropped and a leading № is kept, but a hyphen makes the text something other than
  // an account number, so it comes back unchanged.
  it.each([
    ['40702810500000000001', '40702 810 5 0000 0000001'],
    ['№ 40702810500000000001', '№ 40702 810 5 0000 0000001'],
    ['40702.810.5.0000.0000001', '40702 810 5 0000 0000001'],
    ['4070-2810', '4070-2810'],
    ['', ''],
  ])('groups %s', (number, expected) => expect(parseAccountNumber(number)).toBe(expected));

  it.each([
    ['Счёт списания', '40702810500000000001', '40702 810 5 0000 0000001'],
    ['Корр. счет', '30101810300000000998', '30101 810 3 0000 0000998'],
    ['Счёт', '118', '118'],
    ['КБК', '18201061201010000510', '18201061201010000510'],
  ])('writes under "%s" %s', (caption, text, expected) => expect(formatUnderCaption(caption, text)).toBe(expected));

  it.each([
    ['40702810500000000001', []],
    ['40817810500000000001', ['individual']],
    ['42301 840 5 0000 0000001', ['individual', 'currency']],
    ['40702978500000000001', ['currency']],
    ['40702', []],
    ['03100643000000017300', ['budget']],
    ['03221643400000005400', ['budget']],
    ['40101810045250010041', ['budget']],
  ])('knows whose account %s is', (number, expected) => {
    const kinds = { individual: isAccNumberOfFL, budget: isAccBudget, currency: checkCurrencyAcc };
    // The names come out in the order of `kinds`, so a row with two of them must list "individual"
    // before "currency".
    const found = Object.entries(kinds).filter(([, isKind]) => isKind(number));
    expect(found.map(([kind]) => kind)).toEqual(expected);
  });

  // Real pairs. A correspondent account, the treasury's single account and the account before it belong to the region, not to the bank.
  it.each([
    ['30101810400000000225', '044525225', ''],
    ['40102810545370000003', '004525988', ''],
    ['40102810445370000059', '017003983', ''],
    ['40101810045250010041', '044525000', ''],
    ['40101810045250010041', '044525225', '10'],
  ])('accepts the key of %s in the bank %s', (account, bic, type) => {
    expect(validateRsCheckSum(account, bic, type)).toBe(true);
    // The last digit has the weight 1. Raising it by one, or turning 9 into 0, moves the sum off a
    // multiple of ten, so the key must fail.
    expect(
      validateRsCheckSum(
        account.replace(/.$/, (digit) => String((Number(digit) + 1) % 10)),
        bic,
        type,
      ),
    ).toBe(false);
  });

  it('checks a client account by its bank and refuses half a number', () => {
    const account = Array.from({ length: 10 }, (_, key) => `40702810${key}00000000001`).filter((number) =>
      validateRsCheckSum(number, '044525225'),
    );
    // The key digit has the weight 3, so ten keys give ten different last digits of the sum and
    // exactly one fits. With the bank's 225 the sum is 114 + 3 · key, which is 120 for the key 2;
    // with 226 it is 123.
    expect(account).toHaveLength(1);
    expect(validateRsCheckSum(account[0], '044525226')).toBe(false);
    expect(validateRsCheckSum('40702', '044525225')).toBe(false);
    // Only the treasury has accounts without a control key.
    expect(validateRsCheckSum('03100643000000017300', '017003983')).toBe(true);
    expect(validateRsCheckSum('03100643000000017300', '044525225')).toBe(false);
  });
});
