/*
 * Plays the bank by hand: each request of a `Reading` becomes a Subject in `questions`, which a
 * test answers or fails when it likes. The length of that array tells how many requests were made,
 * and fake timers drive the delays after changes and between repeated looks.
 */
import { Subject } from 'rxjs';

import { tellFactsChange } from 'corvane/core/storage/changes';
import { ErrorModel } from './models/error.model';
import { Reading, ReadingOptions } from './reading';

describe('Reading', () => {
  let questions: Subject<string>[];
  let reading: Reading<string>;

  beforeEach(() => {
    // The clock has to be replaced before a `Reading` subscribes to anything that starts a timer.
    vi.useFakeTimers();
    questions = [];
  });
  afterEach(() => {
    // These readings are made outside of dependency injection, so nothing else ends them; one
    // still following the shared stream of changes would react to the next test.
    reading.end();
    vi.useRealTimers();
  });

  // `push` returns the new length, so length - 1 is the index of the Subject just added.
  const ask = (options?: ReadingOptions<string>) => (reading = new Reading(() => questions[questions.push(new Subject()) - 1], options));
  const answer = (text: string) => questions.at(-1)?.next(text);
  const refuse = (text: string) => questions.at(-1)?.error(ErrorModel.create(text));

  it('shows the wait, the answer to the newest request and, when the user has asked, the reason for a failure', () => {
    ask();
    reading.read();
    expect(reading.isWaiting).toBe(true);
    reading.read();
    // The second `read` has unsubscribed from the first request, so this answer goes nowhere.
    questions[0].next('old');
    expect(reading.isWaiting).toBe(true);
    answer('new');
    expect([reading.isWaiting, reading.value]).toEqual([false, 'new']);

    reading.read();
    // A repeated `read` doesn't count as waiting while an answer is known.
    expect([reading.isWaiting, reading.value]).toEqual([false, 'new']);
    refuse('Счёт закрыт');
    expect([reading.value, reading.failure]).toEqual([undefined, 'Счёт закрыт']);
    reading.read();
    expect([reading.isWaiting, reading.failure]).toEqual([true, '']);
  });

  it('reads again quietly after a change, and keeps the old answer when that fails', () => {
    ask();
    reading.read();
    answer('known');
    tellFactsChange();
    tellFactsChange();
    vi.advanceTimersByTime(200);
    // Two changes in quick succession cause one request, which makes 2 with the first.
    expect(questions).toHaveLength(2);
    refuse('Нет связи');
    expect([reading.value, reading.failure]).toEqual(['known', '']);

    reading.end();
    tellFactsChange();
    // An act that the user began before they left.
    reading.refresh();
    vi.advanceTimersByTime(200);
    expect(questions).toHaveLength(2);
    // `resume` asks at once and follows changes again, since `end` had dropped that subscription.
    reading.resume();
    answer('newer');
    expect(reading.value).toBe('newer');
  });

  it('tries again after a lost answer, and changes nothing while the user is choosing', () => {
    let isHeld = false;
    const changes$ = new Subject<void>();
    ask({ changes$, isHeld: () => isHeld });
    reading.read();
    answer('known');
    changes$.next();
    // A failure without a status starts the watching, although no `watch` option is given.
    questions.at(-1)?.error(new ErrorModel());
    vi.advanceTimersByTime(5000);
    questions.at(-1)?.error(Object.assign(ErrorModel.create('Внутренняя ошибка банка'), { StatusCode: 500 }));
    vi.advanceTimersByTime(5000);
    // The four requests are the first read, the change and one look after each of the two
    // failures.
    expect([questions.length, reading.value]).toEqual([4, 'known']);

    isHeld = true;
    answer('newer');
    expect(reading.value).toBe('known');
    isHeld = false;
    // The answer that came while held was dropped, so it has to be asked for again.
    reading.refresh();
    answer('newer');
    vi.advanceTimersByTime(20_000);
    // The fifth request succeeded, which ended the watching: 20 more seconds add none.
    expect([questions.length, reading.value]).toEqual([5, 'newer']);
  });

  it('shows a failure to a user who waits, even when a change has started another request meanwhile', () => {
    ask();
    reading.read();
    answer('known');
    reading.read();
    // The change replaces the request of the second `read`, but the user's wait carries over to
    // the new one.
    tellFactsChange();
    vi.advanceTimersByTime(200);
    refuse('Нет связи');
    expect(reading.failure).toBe('Нет связи');
  });

  it('reads every few seconds while the bank still works, one request at a time, until it is done or the user leaves', () => {
    ask({ watch: (text) => text === 'in work' });
    const wait = () => vi.advanceTimersByTime(20_000);
    reading.read();
    answer('in work');
    wait();
    // The second request is still open, so the later looks within the 20 seconds are skipped.
    expect(questions).toHaveLength(2);
    // A quiet failure leaves the watching in place, so the next look asks for the third time.
    refuse('Нет связи');
    wait();
    expect(questions).toHaveLength(3);
    answer('done');
    wait();
    expect(questions).toHaveLength(3);

    reading.refresh();
    answer('in work');
    reading.end();
    wait();
    expect(questions).toHaveLength(4);
  });

  it('stops watching after some minutes, so that the session of an absent user can end, and watches again after the next refresh', () => {
    ask({ watch: () => true });
    reading.read();
    answer('in work');
    const look = () => {
      // 1200 seconds in steps of 5 make 240 looks at most. Each step answers, as an open request
      // would hold back the next one.
      for (let seconds = 0; seconds < 1200; seconds += 5) {
        vi.advanceTimersByTime(5000);
        answer('in work');
      }
    };
    look();
    const { length } = questions;
    expect(length).toBeLessThan(100);
    look();
    expect(questions).toHaveLength(length);
    // The ended subscription stays in place and blocks a new one until `refresh` clears it.
    reading.refresh();
    answer('in work');
    look();
    expect(questions.length).toBeGreaterThan(length + 10);
  });
});
