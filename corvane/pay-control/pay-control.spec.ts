/*
 * Tests the polling of a transaction and the expiry data of a certificate. For the polling, a
 * subclass serves prepared answers from a queue while fake timers move the clock. For the
 * certificate, end dates are computed from today and the warning period is written into the shared
 * `AppOptions`.
 */
import dayjs from 'dayjs';
import { Observable, of, throwError } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { PayControlBaseService } from 'corvane/other-front-ends/pay-control/pay-control-base.service';
import { PaycontrolCertInfoModel } from './paycontrol-cert-info.model';
import { TransactionState, TransactionStateTypes } from './transaction-state';

keepOptions(AppOptions.Instance);

describe('the watch of a transaction', () => {
  const { pushSent, declined } = TransactionStateTypes;
  let answers: Observable<TransactionState>[];
  class Transactions extends PayControlBaseService {
    getTransactionState(): Observable<TransactionState> {
      // Each ask removes one answer, so what is left in `answers` shows how often the service
      // asked. An ask beyond the queue gives an error.
      return answers.shift() ?? throwError(() => 'asked too often');
    }
  }
  const watch = (service: PayControlBaseService) => {
    const events: string[] = [];
    const watcher = service.startWatchTransactionState('1', 'anna', 'transfer');
    watcher.observable.subscribe({
      next: ({ State }) => events.push(State),
      error: (error) => events.push(String(error)),
      complete: () => events.push('end'),
    });
    return { watcher, events };
  };

  // The polling waits on RxJS timers, so the clock has to be faked before a watch starts.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('ends with the decision, and a later watch starts anew', () => {
    // The first watch takes two answers, one at once and one after 2000 ms. The second call with
    // the same key joins it and takes none, which leaves the third answer for the later watch.
    answers = [of({ State: pushSent }), of({ State: declined }), of({ State: pushSent })];
    const service = new Transactions();
    const first = watch(service);
    expect(watch(service).watcher).toBe(first.watcher);
    vi.advanceTimersByTime(2000);
    expect(first.events).toEqual([pushSent, declined, 'end']);

    const next = watch(service);
    expect(next.events).toEqual([pushSent]);
    next.watcher.stop();
    vi.advanceTimersByTime(4000);
    // Another ask would have found the queue empty and added an error; "end" shows that the stream
    // completed instead.
    expect([next.events, answers]).toEqual([[pushSent, 'end'], []]);
  });

  it('is not reused once it has been stopped', () => {
    answers = [of({ State: pushSent }), of({ State: pushSent })];
    const service = new Transactions();
    const { watcher } = watch(service);
    watcher.stop();
    expect(watch(service).watcher).not.toBe(watcher);
  });

  it('survives a lost answer, but not three in a row', () => {
    answers = [of({ State: pushSent }), throwError(() => 'lost'), of({ State: pushSent })];
    const { events } = watch(new Transactions());
    vi.advanceTimersByTime(4000);
    expect(events).toEqual([pushSent, pushSent]);
    vi.advanceTimersByTime(6000);
    expect(events).toEqual([pushSent, pushSent, 'asked too often']);
  });
});

describe('the expiry of a PayControl certificate', () => {
  // Called without an argument, it sets the field back to undefined.
  const set = (certificateExpirationWarning?: number) =>
    Object.assign(AppOptions.Instance, { _certificateExpirationWarning: certificateExpirationWarning });
  afterEach(() => set());

  // 5, 3 and 1 need the three Russian plural forms. 31 days lie outside a warning period of 30,
  // and an ended certificate is reported even without a warning period.
  it.each([
    [30, 5, 'завершится через 5 дней', true],
    [30, 3, 'завершится через 3 дня', true],
    [30, 1, 'завершится через 1 день', true],
    [30, 31, '', true],
    [30, 0, 'Срок действия сертификата истек', false],
    [undefined, 3, '', true],
    [undefined, -1, 'Срок действия сертификата истек', false],
  ])('with a warning of %s days, %i days before the end: "%s"', (warning, days, text, isValid) => {
    set(warning);
    // Nine in the morning, `days` days from today: the hour must not alter the count, and 0 means
    // a certificate that ends today.
    const validTo = dayjs().startOf('day').add(days, 'day').add(9, 'hour').format('YYYY-MM-DDTHH:mm:ss');
    expect(new PaycontrolCertInfoModel({ validTo })).toMatchObject({ DayStay: text, isValid });
  });
});
