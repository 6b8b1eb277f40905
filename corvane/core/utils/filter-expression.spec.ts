// eslint-disable-next-line no-restricted-imports -- what the app writes must be what the bank reads
import { readFilter } from '../../../bank/frame/filter-expression';
import { containing, filterCondition, filterIds, filterNames, filterText, filterTexts, joinConditions } from './filter-expression';

/**
 * The name holds apostrophes and INN is empty, so the cases below test quoting and a field without
 * text.
 */
const payment = { STATUS: 'new', SIGN_STATUS: 2, AMOUNT: 150.5, ACC_ID: '11', IS_DEBIT: false, FULLNAME: "ООО «Кот'д'Ивуар»", INN: '' };
/**
 * The second argument lists the payment's own keys. PASSWORD isn't among them, and a case below
 * expects it to be refused.
 */
const isFound = (expression: string) => readFilter(expression, Object.keys(payment))(payment);

describe('filter expressions', () => {
  it('write values as the server takes them', () => {
    expect(filterCondition`AMOUNT >= ${150.5}`).toBe('AMOUNT >= 150.5');
    expect(filterCondition`STATUS in (${['new', 'end']})`).toBe("STATUS in ('new', 'end')");
    expect(filterCondition`ACC_ID in (${filterIds([11, '12'])})`).toBe('ACC_ID in (11 , 12)');
    // Each text is quoted before the list is joined, and a ready list is inserted as it is, so the
    // quotes aren't doubled.
    expect(filterCondition`acc in (${filterTexts(['40702', '40703'], ' , ')})`).toBe("acc in ('40702' , '40703')");
    expect(joinConditions(['a = 1', '', false, undefined, 'b = 2'])).toBe('a = 1 and b = 2');
    expect(joinConditions([])).toBe('');
  });

  it('refuse what is neither an id nor a number', () => {
    // One character other than a digit is enough: the error comes before any list is built.
    expect(() => filterIds(['1) or (1=1'])).toThrow();
    expect(() => filterCondition`AMOUNT >= ${NaN}`).toThrow();
  });

  // In the second case the typed quotes are doubled, so all of it stays one literal and its "or"
  // can't match the payment's status. The case with "and … or" holds only if "and" binds first:
  // the other way round, STATUS = 'end' would fail the whole condition.
  it.each([
    [filterCondition`FULLNAME like ${containing("кот'д")}`, true],
    [filterCondition`FULLNAME like ${containing("' or STATUS = 'new")}`, false],
    [filterCondition`(INN like ${containing('77')} OR FULLNAME like ${containing('ООО')}) and STATUS = ${'new'}`, true],
    [filterCondition`AMOUNT >= ${100} and AMOUNT <= ${150}`, false],
    [filterCondition`ACC_ID in (${filterIds([11, 12])})`, true],
    [filterCondition`STATUS in ${'end'}`, false],
    ["STATUS in ('new', 'imported') and SIGN_STATUS='2'", true],
    ["SIGN_STATUS<>2 and STATUS<>'decline'", false],
    ["(IS_DEBIT = false or STATUS = 'end')", true],
    ["STATUS = 'end' and STATUS = 'end' or AMOUNT > 1", true],
    ['', true],
  ])('%s: the bank finds the payment: %s', (expression, expected) => {
    expect(isFound(expression)).toBe(expected);
  });

  // "Семенова Алена" has three places for "ё", so all eight spellings are tried, including the one
  // with two. The full name "Королева Елена Сергеевна" has six, so each spelling gets a single
  // "ё", which is enough here.
  it.each([
    ['Ёлкина Дарья', 'елкина', true],
    ['Елкина Дарья', 'ёлкина', true],
    ['Семёнова Алёна', 'Семенова Алена', true],
    ['Королёва Елена Сергеевна', 'Королева Елена Сергеевна', true],
    ['Ёлкина Дарья', 'олкина', false],
  ])('%s is found by "%s": %s', (FULLNAME, typed, expected) => {
    for (const filter of [filterNames, filterText])
      expect(readFilter(filter('FULLNAME', typed), ['FULLNAME'])({ FULLNAME })).toBe(expected);
  });

  it.each([
    "STATUS = 'new",
    "STATUS = 'new' or",
    "(STATUS = 'new'",
    "STATUS 'new'",
    "PASSWORD = ''",
    "STATUS = 'a' ; drop",
    "STATUS = 'a'b'",
    'AMOUNT = 1e5',
  ])('the bank refuses %s', (expression) => {
    // The call is wrapped in a function so that `toThrow` can catch the error.
    expect(() => isFound(expression)).toThrow('Неверное условие отбора');
  });
});
