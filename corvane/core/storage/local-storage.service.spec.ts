/*
 * Compares what `LocalStorageService` returns with the raw text that it leaves in the browser's
 * storage. Tests write through the service or, to imitate a change from outside, directly to
 * `localStorage`, and then read with or without checks. The storage is emptied before each test,
 * and the company, the page's path and, for stamps, the date are under the test's control.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';

import { AppOptions } from 'corvane/app/app.options';
import { DataService } from './data.service';
import { FormLocalStoragePath } from './form-local-storage-path';
import { GetItemOptions, LocalStorageService } from './local-storage.service';

const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null');
const allStamps = { hash: true, path: true, date: true, user: true };

describe('LocalStorageService', () => {
  let service: LocalStorageService;
  let company: string;

  beforeEach(() => {
    localStorage.clear();
    company = 'A';
    // The function reads `company` at each call, so a test switches the company by a plain
    // assignment, also after the service has been created.
    TestBed.configureTestingModule({ providers: [{ provide: DataService, useValue: { getPersonalKey: () => company } }] });
    vi.spyOn(TestBed.inject(Location), 'path').mockReturnValue('/cabinet/pay?a=1&b=2');
    service = TestBed.inject(LocalStorageService);
  });
  afterEach(() => vi.useRealTimers());

  it('makes the way to a value and finds it by every spelling of its path', () => {
    service.setItem('memo.form.items[2].name', 'Иван');
    service.setItem('memo.form.note', 'x');

    // Places 0 and 1 were never set and are null in JSON. The name is compared only as some
    // string, because the sanitiser may write letters as entities, which reading turns back.
    expect(stored('memo')).toEqual({ form: { items: [null, null, { name: expect.any(String) }], note: 'x' } });
    for (const path of ['memo.form.items[2].name', 'memo.form.items.2.name', 'memo..form[items]2.name'])
      expect(service.getItem(path)).toBe('Иван');
    expect(service.getItem('memo.form.items.length')).toBeUndefined();
    expect(service.getItem('memo.form.note.length')).toBeUndefined();
  });

  it('keeps the record small under a long number', () => {
    // As an array index this number would make a list of more than 40 million places, each written
    // as null. The expected record has an object with that key instead.
    service.setItem('seen.companies.40702810.at', 'now');

    expect(stored('seen')).toEqual({ companies: { 40702810: { at: 'now' } } });
    expect(service.getItem('seen.companies.40702810.at')).toBe('now');
  });

  it('leaves the prototype of all objects alone', () => {
    // Following this path blindly would write to `Object.prototype`, and then even a new empty
    // object would have the field.
    service.setItem('memo.__proto__.polluted', 'yes');

    expect(({} as Record<string, unknown>)['polluted']).toBeUndefined();
  });

  it.each([
    ['a script', 'before<script>alert(1)</script>after', 'beforeafter'],
    ['markup', '<b>bold</b> move', 'bold move'],
    ['special characters', 'ООО «Рога & Копыта» 5 < 6', 'ООО «Рога & Копыта» 5 < 6'],
  ])('gives back plain text: %s', (_, text, expected) => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    service.setItem('memo', { list: [text], count: 1, empty: undefined });
    // Writes the whole record back with texts that are already sanitised. They must still read the
    // same, without "&" turning into "&amp;".
    service.setItem('memo.again', 1);

    expect(localStorage.getItem('memo')).not.toMatch(/script|on\w+=/);
    expect(service.getItem('memo')).toEqual({ list: [expected], count: 1, empty: null, again: 1 });
  });

  it('removes one value and keeps the places of the others', () => {
    service.setItem('memo', { list: [1, 2, 3], other: 4 });
    // The removed place becomes null instead of closing up, so 3 keeps its index 2.
    service.removeItem('memo.list[1]');
    service.removeItem('memo.missing.field');
    expect(stored('memo')).toEqual({ list: [1, null, 3], other: 4 });

    service.removeItem('memo');
    expect(localStorage.getItem('memo')).toBeNull();
  });

  describe('with stamps', () => {
    const now = Date.parse('2026-05-01T10:00:00.000Z');

    beforeEach(() => {
      // Only `Date` is faked, so timers run as usual and the record's age changes only through
      // `setSystemTime`.
      vi.useFakeTimers({ now, toFake: ['Date'] });
      service.setItem('memo.sum', 5, allStamps);
    });

    it('writes them after the data', () => {
      const { sum, _hash, ...stamps } = stored('memo');
      expect(Object.keys(stored('memo'))).toEqual(['sum', '_hash', '_path', '_date', '_user']);
      expect([sum, typeof _hash, stamps]).toEqual([
        5,
        'string',
        { _path: '/cabinet/pay?a=1&b=2', _date: '2026-05-01T10:00:00.000Z', _user: 'A' },
      ]);
    });

    // Goes past the service, so `_hash` keeps its old value. A field set to undefined disappears
    // in `JSON.stringify`.
    const change = (fields: object) => () => localStorage.setItem('memo', JSON.stringify({ ...stored('memo'), ...fields }));
    // Each row gives the name, whether the read succeeds, the checks and what happens to the
    // record first. The hash covers the data but not the path or date stamps. An age of exactly 60
    // seconds still passes; a missing date gives NaN, for which neither comparison is true, so it
    // passes, too.
    it.each<[string, boolean, GetItemOptions, () => void]>([
      ['untouched', true, { checkHash: true, checkUser: true, expirationTime: 60 }, () => undefined],
      ['another path', true, { checkHash: true }, change({ _path: '/', _date: '2026-01-01' })],
      ['changed data', false, { checkHash: true }, change({ sum: 6 })],
      ['data written without a new hash', false, { checkHash: true }, () => service.setItem('memo.sum', 6)],
      ['data written with a new hash', true, { checkHash: true }, () => service.setItem('memo.note', 6, { hash: true })],
      ['60 seconds old', true, { expirationTime: 60 }, () => vi.setSystemTime(now + 60_000)],
      ['61 seconds old', false, { expirationTime: 60 }, () => vi.setSystemTime(now + 61_000)],
      ['from the future', false, { expirationTime: 60 }, () => vi.setSystemTime(now - 1)],
      ['without a date', true, { expirationTime: 60 }, change({ _date: undefined })],
      ["another company's", false, { checkUser: true }, () => (company = 'B')],
    ])('reads a record only when it passes the checks: %s', (_, passes, checks, happen) => {
      happen();

      expect(service.getItem('memo.sum', checks) !== undefined).toBe(passes);
      // A failed check removes the whole record, not just the value that was asked for.
      expect(localStorage.getItem('memo') !== null).toBe(passes);
    });
  });

  it('forgets a text that is no JSON', () => {
    localStorage.setItem('memo', '{broken');

    expect(service.getItem('memo.sum')).toBeUndefined();
    expect(localStorage.getItem('memo')).toBeNull();
  });

  it('keeps no forms, old ones neither, when the bank has switched that off', () => {
    const path = `${FormLocalStoragePath.Form}.payment`;
    service.setItem(path, { sum: 5 });
    expect(service.getItem(path)).toEqual({ sum: 5 });

    vi.spyOn(AppOptions.Instance, 'UseFormAutoSave', 'get').mockReturnValue(false);
    // The switch is read once, when the service is created, so the mock needs a new instance;
    // `service` would go on keeping forms.
    const switchedOff = new LocalStorageService(TestBed.inject(DomSanitizer), TestBed.inject(Location), TestBed.inject(DataService));
    switchedOff.setItem(path, { sum: 6 });
    expect(stored(FormLocalStoragePath.Root).form.payment).toEqual({ sum: 5 });
    // The write above was ignored and left the old form in place. It is this read that removes the
    // root record, and with it all forms.
    expect(switchedOff.getItem(path)).toBeUndefined();
    expect(localStorage.getItem(FormLocalStoragePath.Root)).toBeNull();
  });
});
