/*
 * Drives the cache through `DataService` with requests that are answered by hand. Each task
 * started by `read` puts a subject into `requests`, so its length tells how many reads missed the
 * cache, and a test can answer in whichever order it needs. The lists that `read` returns fill as
 * answers come; an empty one means that the read still waits. Each test starts with company A.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, of, Subject, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import type { CacheKeyDescription } from './cache-key';
import { CacheTypes } from './cache-types';
import { DataService } from './data.service';

const accounts = { type: CacheTypes.Personal, key: 'ACCOUNTS' };

describe('DataService', () => {
  let data: DataService;
  let events: GlobalEventService;
  let requests: Subject<unknown>[];

  /** Reads the accounts and returns a list that collects the answers. */
  function read(refresh = false, description: CacheKeyDescription = accounts): unknown[] {
    const heard: unknown[] = [];
    const task = () => {
      const answer = new Subject<unknown>();
      requests.push(answer);
      return answer;
    };
    data
      .runCached(description, task, refresh)
      .subscribe({ next: (value) => heard.push(value), error: (error) => heard.push(error), complete: () => heard.push('end') });
    return heard;
  }

  beforeEach(() => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    requests = [];
    data = TestBed.inject(DataService);
    events = TestBed.inject(GlobalEventService);
    data.changePersonalKey('A');
  });

  it('asks once for all who want the same, and not at all once it knows', () => {
    const [first, second] = [read(), read()];
    // Null counts as an answer, as the cache looks for the key and not for a value. The subject
    // never completes, so 'end' comes from `take(1)` in the cache.
    requests[0].next(null);

    expect([first, second, read()]).toEqual([
      [null, 'end'],
      [null, 'end'],
      [null, 'end'],
    ]);
    expect(requests).toHaveLength(1);
  });

  it('keeps no failure', () => {
    const first = read();
    requests[0].error('lost');
    read();
    // This task fails while it is being subscribed to. It is already noted as running by then, so
    // the failure can clear it and the next read starts a request.
    data.runCached({ ...accounts, key: 'CARDS' }, () => throwError(() => 'lost')).subscribe({ error: () => undefined });
    read(false, { ...accounts, key: 'CARDS' });

    expect(first).toEqual(['lost']);
    expect(requests).toHaveLength(3);
  });

  it('keeps the answer of the newest request, in whichever order they come', () => {
    const [first, second] = [read(), read(true)];
    requests[1].next('new');
    // The second read has replaced the first as the current task, so 'old' reaches only its own
    // caller and isn't stored.
    requests[0].next('old');

    expect([first, second, read()]).toEqual([
      ['old', 'end'],
      ['new', 'end'],
      ['new', 'end'],
    ]);
  });

  it.each<[string, () => void]>([
    ['a log-in', () => events.authorizationEvent()],
    ['a log-out', () => events.unauthorizationEvent()],
    ['a change of the data', () => data.dataChange('ACCOUNTS')],
    ['a change by tag', () => data.dataChangeTag('BALANCE')],
    ['a stop of the requests', () => data.forgetRunning()],
  ])('doesn’t cache an answer to a request from before %s', (_, happen) => {
    const tagged = { ...accounts, tags: 'BALANCE' };
    read(false, tagged);
    happen();
    // The log-out empties the company key. With A chosen again both reads use `ACCOUNTS_A`, so a
    // wrongly stored 'old' would be found.
    data.changePersonalKey('A');
    requests[0].next('old');
    const fresh = read(false, tagged);

    expect(requests).toHaveLength(2);
    expect(fresh).toEqual([]);
  });

  it.each([
    [undefined, 2],
    [true, 1],
  ])('renews all that is kept for the company, unless it can’t change (%s)', (isFixed, questions) => {
    data.changePersonalKey('A');
    read(false, { ...accounts, isFixed });
    requests[0].next('old');
    data.renew();
    read(false, { ...accounts, isFixed });
    expect(requests).toHaveLength(questions);
  });

  it('keeps the companies apart, also when the answer comes after the switch', () => {
    const ofA = read();
    data.changePersonalKey('B');
    const ofB = read();
    // The full key is set when the read begins, so this answer is stored under `ACCOUNTS_A`
    // although B is active.
    requests[0].next('accounts of A');
    expect([ofA, ofB]).toEqual([['accounts of A', 'end'], []]);

    requests[1].next('accounts of B');
    // Removes `ACCOUNTS_B` alone, as `getKey` builds the full key from the active company.
    data.dataChange('ACCOUNTS');
    data.changePersonalKey('A');
    expect(read()).toEqual(['accounts of A', 'end']);
    expect(requests).toHaveLength(2);
  });

  it('emits once after several changes, and not after the log-out', () => {
    vi.useFakeTimers();
    const heard: unknown[] = [];
    const listen = (changes: Observable<unknown>) => changes.subscribe((change) => heard.push(change));
    // Nothing has read the accounts yet, so this gives `NEVER`. Otherwise 'new card' would be
    // heard twice.
    listen(data.onDataChange('ACCOUNTS'));
    read();
    read(false, { ...accounts, key: 'CARDS' });
    listen(data.onDataChange(['ACCOUNTS', 'CARDS']));

    data.dataChange('ACCOUNTS');
    vi.advanceTimersByTime(99);
    // Comes 99 ms after the first change and restarts the pause of 100 ms, so only this value is
    // emitted, at 199 ms. The unknown key is skipped.
    data.dataChange(['CARDS', 'UNKNOWN'], true, true, 'new card');
    vi.advanceTimersByTime(99);
    expect(heard).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(heard).toEqual(['new card']);

    events.unauthorizationEvent();
    // The log-out has dropped the `CacheKey`; this read creates another with a new subject, which
    // the old listener doesn't hear.
    read();
    data.dataChange('ACCOUNTS');
    vi.advanceTimersByTime(100);
    expect(heard).toEqual(['new card']);
    vi.useRealTimers();
  });

  it('lets the caller reload before the listeners are told', () => {
    const first = vi.fn();
    read();
    requests[0].next('old');
    data.getCacheKey(accounts).Subject.subscribe(first);
    const changes = data.dataChangeReset(['ACCOUNTS']);
    expect(first).not.toHaveBeenCalled();

    data.runCached(accounts, () => of('fresh')).subscribe();
    changes.forEach((change) => change.next(null));
    expect(first).toHaveBeenCalledOnce();
    expect(read()).toEqual(['fresh', 'end']);
  });

  it('gives single items that it has, not those without a value', () => {
    const letter = (id: string) => `LETTER_${id}`;
    data.setCachedFor(CacheTypes.Personal, [{ id: '1' }, { id: '2' }], ({ id }) => letter(id));
    // Zero is stored, but `getCachedFor` leaves out falsy values. The result follows the order of
    // the ids asked for, not that of storing.
    data.setCached({ type: CacheTypes.Personal, key: letter('3') }, 0);

    expect([...data.getCachedFor(CacheTypes.Personal, ['2', '3', '4', '1'], letter)]).toEqual([
      ['2', { id: '2' }],
      ['1', { id: '1' }],
    ]);
  });

  it('changes the newest list through its exact key, but never that of another company', () => {
    const list = (period: string) => ({ type: CacheTypes.Personal, key: `LIST_${period}` });
    data.setCached(list('May'), ['May']);
    data.setCached(list('June'), ['June']);
    const key = data.getExactKey('LIST_');
    // `LIST_June_A` is recognised as a full key, so that entry is replaced. Treated as a plain key
    // it would become `LIST_June_A_A`.
    data.setCached({ type: CacheTypes.Personal, key }, [...(data.getCached<string[]>(CacheTypes.Personal, key) ?? []), 'new']);

    expect(key).toBe('LIST_June_A');
    expect(data.getCached(CacheTypes.Personal, 'LIST_June')).toEqual(['June', 'new']);
    data.changePersonalKey('B');
    expect(data.getCached(CacheTypes.Personal, key)).toBeUndefined();
    expect(data.getExactKey('NONE')).toBe('');
  });
});
