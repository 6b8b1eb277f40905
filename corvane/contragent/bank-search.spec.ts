/*
 * Tests BankSearch with real form fields and stubbed services, so what is checked is the whole
 * path from a typed text to the field's items and validity. Typing is simulated by pushing text
 * into onChageQuery and moving a fake clock past the debounce. The request stub is shared by the
 * tests and reset before each, while the tests create their own fields, because the search keeps
 * its items and validators there.
 */
import { NEVER, of, Subject, throwError } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { BankSearch, BankSearchMode } from './bank-search';
import { BankService } from './bank.service';

const deutsche = { Name: 'DEUTSCHE BANK AG', Place: 'FRANKFURT', Swift: 'DEUTDEFF' };

describe('the search for a bank abroad', () => {
  const getBanksInt = vi.fn();
  const banks = { getBanksRu: () => of([{ BikSwift: 'VLMRRUMM', Name: 'ВЕЛМОРА' }, { Name: 'БЕЗ КОДА' }]) };
  const search = new BankSearch({ getBanksInt } as unknown as DictionaryService, banks as unknown as BankService);
  const createField = () => new AutocompleteInputFormControlViewModel('Bank', '', []);

  beforeEach(() => {
    vi.useFakeTimers();
    getBanksInt.mockReset().mockReturnValue(of([deutsche]));
  });

  afterEach(() => vi.useRealTimers());

  function type(field: AutocompleteInputFormControlViewModel, text: string): void {
    field.onChageQuery.next(text);
    // More than the 200 ms of the search's debounce, so a search that is due has started when this
    // returns; stubs made with `of` have answered, too.
    vi.advanceTimersByTime(300);
  }

  it('searches from the third Latin letter on, and only for banks that it hasn’t found yet', () => {
    const field = createField();
    search.searchInAutocomplete(field, NEVER);
    // 'DE' is too short and 'ДОЙЧЕ' is Cyrillic. ' DEU ' is trimmed and sent; the code it finds
    // begins with 'DEUT', so the fourth text needs no request.
    for (const text of ['DE', 'ДОЙЧЕ', ' DEU ', 'DEUT']) type(field, text);
    expect(getBanksInt.mock.calls).toEqual([['DEU', '']]);
    expect(field.items.map(({ Description, Value }) => [Value, Description])).toEqual([['DEUTDEFF', 'DEUTSCHE BANK AG']]);
  });

  it('only accepts a bank that was found', () => {
    const field = createField();
    search.searchInAutocomplete(field, NEVER);
    type(field, 'DEUT');
    field.setValue('DEUTXXXX');
    expect(field.Control.valid).toBe(false);
    field.setValue('DEUTDEFF');
    expect(field.Control.valid).toBe(true);
  });

  it.each([
    ['DE', false],
    ['ДОЙЧЕ', false],
    ['', true],
    ['DEUTDEFF', true],
  ])('checks "%s" also when no search has answered', (text, isValid) => {
    const field = createField();
    // Without an answer, the validator for offered banks isn't added. 'DE' and 'ДОЙЧЕ' are refused
    // by the first validator, since they can't start a search, while 'DEUTDEFF' can and passes.
    getBanksInt.mockReturnValue(throwError(() => new Error('offline')));
    search.searchInAutocomplete(field, NEVER);
    field.setValue(text);
    type(field, text);
    expect(field.Control.valid).toBe(isValid);
  });

  it('takes a code in small letters, also when the user has left the field before its bank was found', () => {
    const field = createField();
    search.searchInAutocomplete(field, NEVER);
    field.setValue('deutdeff');
    type(field, 'deutdeff');
    expect([field.CurrentValue, field.Control.valid]).toEqual(['DEUTDEFF', true]);
  });

  it('finds a head office, whose code is the beginning of an offered branch’s, and leaves a bank that was chosen meanwhile', () => {
    const field = createField();
    const [branch, head] = [{ Swift: 'ICBKCNBJSZN' }, { Swift: 'ICBKCNBJ' }];
    const answer = new Subject<object[]>();
    getBanksInt
      .mockReturnValueOnce(of([branch]))
      .mockReturnValueOnce(answer)
      .mockReturnValue(of([head, branch]));
    search.searchInAutocomplete(field, NEVER);
    type(field, 'ICBKCNBJS');
    // The offered branch begins with these eight letters, but a head office's code has that
    // length, so the server is asked again. The answer waits in the Subject until the branch has
    // been chosen, and is then dropped, since it would replace the items and make the branch
    // invalid.
    type(field, 'ICBKCNBJ');
    field.setValue('ICBKCNBJSZN');
    answer.next([head]);
    expect(field.Control.valid).toBe(true);
    field.setValue('ICBKCNBJ');
    type(field, 'ICBKCNBJ');
    expect(field.Control.valid).toBe(true);
  });

  it('searches by name, and tells the offices of one bank apart by their place', () => {
    const field = createField();
    search.searchInAutocomplete(field, NEVER, { mode: (): BankSearchMode => 'name', withPlace: () => true });
    type(field, 'Deutsche');
    expect(getBanksInt).toHaveBeenCalledWith('', 'Deutsche');
    expect(field.items.map(({ Description, Value }) => [Value, Description])).toEqual([['DEUTSCHE BANK AG, FRANKFURT', 'DEUTDEFF']]);
  });

  it('works again after a failure, and stops with its form', () => {
    const field = createField();
    const end = new Subject<void>();
    search.searchInAutocomplete(field, end);
    getBanksInt.mockReturnValueOnce(throwError(() => new Error('offline')));
    type(field, 'DEU');
    expect([field.items.length, field.Loading]).toEqual([0, false]);
    type(field, 'DEUT');
    expect(field.items).toHaveLength(1);
    end.next();
    // Without the end this would be a third request, as no offered bank begins with 'CHAS'.
    type(field, 'CHAS');
    expect(getBanksInt).toHaveBeenCalledTimes(2);
  });

  it('offers the Russian banks that have a SWIFT code', () => {
    let found: unknown[] = [];
    search.searchSwift('', { isRussian: true }).subscribe((items) => (found = items.map(({ Value }) => Value)));
    expect(found).toEqual(['VLMRRUMM']);
  });
});
