/*
 * Checks the firm quote, the signing deadline and the shown commission parts against their edge
 * cases. The quote tests send `ask` through `connect` to a subject that stands for the bank, so
 * each test chooses when the answer reaches `take`. The deadline tests call pure date functions,
 * except that `compareClocks` keeps the phone's lead in a variable of its module, which later
 * tests would inherit. Time is faked wherever a result depends on the current moment.
 */
import { of, Subject } from 'rxjs';

import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CommissionEchangeModel } from './commission';
import { CurrencyRatePrimeCorporateModel, FirmRateRequest } from './firm-rate';
import { FirmQuote } from './firm-quote';
import { compareClocks, getSigningDeadline, isWithinSigningDeadline } from './signing-deadline';

const request = { amount: 100 } as FirmRateRequest;
/**
 * Has no send time, so `compareClocks` finds no end for this rate and leaves the phone's lead as
 * it is.
 */
const answer = (correctedActiveTime: number) => new CurrencyRatePrimeCorporateModel({ price: 80, amount: 8000, correctedActiveTime });

describe('a firm quote', () => {
  let free: TextFormControlViewModel;
  let locked: TextFormControlViewModel;
  let quote: FirmQuote;
  let rates: Subject<CurrencyRatePrimeCorporateModel | null>;
  const end = new Subject<void>();

  beforeEach(() => {
    // Must come before `ask` and `take`, as the waiting sign's timer and the end of the rate both
    // have to run on the faked clock.
    vi.useFakeTimers();
    free = new TextFormControlViewModel('Amount');
    // Read-only from the start, so the lock notes its name and must not unlock it afterwards.
    locked = new TextFormControlViewModel('Account', '', { readonly: true });
    quote = new FirmQuote({ Controls: [free, locked] });
    rates = new Subject();
    quote.connect(
      { namesCommission: true, getCurrRatePrime: () => rates, getCommissionPrime: () => of(null) },
      (rate) => quote.take(rate),
      end,
    );
  });
  // Ends the connection, which also drops the quote: its timers are cancelled while the faked ones
  // are still installed.
  afterEach(() => {
    end.next();
    vi.useRealTimers();
  });

  it('locks the form while the bank answers, and unlocks only the fields that were editable before', () => {
    quote.ask(request);
    expect([free.Readonly, locked.Readonly, quote.IsLoading]).toEqual([true, true, null]);
    // Exactly the patience of the quote, so null turns into true at this moment.
    vi.advanceTimersByTime(4000);
    expect(quote.IsLoading).toBe(true);
    rates.next(answer(30));
    expect([free.Readonly, locked.Readonly, quote.IsLoading, quote.IsLive]).toEqual([false, true, false, true]);
  });

  it('expires by the clock, and emits that', () => {
    const ended = vi.fn();
    quote.Expired$.subscribe(ended);
    quote.ask(request);
    rates.next(answer(30));
    // While the phone sleeps, the countdown stops, but the rate expires.
    vi.setSystemTime(Date.now() + 31_000);
    // The clock is 31 seconds on, past the 30 of the rate, but no timer has run yet. `IsLive`
    // compares the time itself, and `Term` is empty with it, so an order can't store an expired
    // rate.
    expect([quote.IsLive, quote.Term]).toEqual([false, {}]);
    // The next tick is enough for the timer's end to call `expire`, which emits once.
    vi.advanceTimersByTime(1000);
    expect([quote.IsExpired, ended.mock.calls.length]).toEqual([true, 1]);
  });

  it('is dropped when something changes on which it depends, and ignores a late answer', () => {
    quote.ask(request);
    quote.drop();
    expect(free.Readonly).toBe(false);
    // Reaches nobody: `drop` has sent undefined, and `switchMap` has left the running request for
    // an empty one.
    rates.next(answer(30));
    expect([quote.Rate, quote.IsLive, quote.IsExpired]).toEqual([undefined, false, false]);
  });

  it.each([
    ['a refusal', new CurrencyRatePrimeCorporateModel({ isError: true, message: 'Нет' }), { HasFailed: false, IsLive: false }],
    ['nobody’s answer', new CurrencyRatePrimeCorporateModel(), { HasFailed: true, IsLive: false, Rate: undefined }],
    ['a rate without time', answer(0), { HasFailed: false, IsLive: false, IsExpired: true }],
  ])('doesn’t accept %s as a rate', (_, rate, expected) => {
    // A refusal stays in `Rate` with its message and is no failure. An answer with neither a price
    // nor an error counts as failed. With 0 seconds left the rate is taken but expires at once,
    // without starting the timer.
    quote.ask(request);
    rates.next(rate);
    expect(quote).toMatchObject(expected);
    expect(free.Readonly).toBe(false);
  });
});

/** The bank's times are in Moscow time, three hours ahead, without a zone. */
it.each([
  [{ PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: 60 }, '2024-03-01T09:00:59.000Z', true],
  [{ PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: 60 }, '2024-03-01T09:01:00.000Z', false],
  [{ PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: '1 800,5' }, '2024-03-01T09:29:59.000Z', true],
  [{ PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: '0' }, '2024-03-01T09:00:00.000Z', false],
  [{ PrimeSendTime: 'вчера', PrimeActiveTime: 60 }, '2024-03-01T09:00:00.000Z', false],
  [{ PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: 0 }, '2025-03-01T09:00:00.000Z', true],
  [{}, '2025-03-01T09:00:00.000Z', true],
])('an order with %o may be signed at %s: %s', (order, now, expected) => {
  // The end is 12:00:00 minus three hours plus 60 seconds, so 09:01:00Z. The current second is
  // counted to its last millisecond: 09:00:59.999 is still before the end, 09:01:00.999 isn't. The
  // text "0" is a term that ends when it is sent, while the number 0 means that there is no firm
  // rate and no deadline.
  expect(isWithinSigningDeadline(order, new Date(now))).toBe(expected);
});

it('a rate expires by the bank’s clock, though the phone’s is five minutes fast', () => {
  vi.useFakeTimers({ now: new Date('2024-03-01T09:05:10Z'), toFake: ['Date'] });
  const term = { PrimeSendTime: '2024-03-01T12:00:00', PrimeActiveTime: 60 };
  // With 50 seconds left the rate ends at 09:06:00 by the phone, but at 09:01:00 by the bank. The
  // lead of five minutes is then added to the deadline.
  compareClocks(term, 50);
  expect([getSigningDeadline(term), isWithinSigningDeadline(term)]).toEqual([new Date('2024-03-01T09:06:00Z'), true]);
  // At 09:00:10 both clocks name 09:01:00 as the end, so the second comparison sets the shared
  // lead back to 0 for whatever runs next.
  vi.setSystemTime('2024-03-01T09:00:10Z');
  compareClocks(term, 50);
  vi.useRealTimers();
});

it.each([
  [undefined, [true, true, '0']],
  [{ commissionAmount: 0, commissionAmountNatCurr: '0', chargeAmountSend: '' }, [false, false, '0']],
  [{ commissionAmount: '0.00', chargeAmountSend: 32 }, [true, true, 32]],
])('a commission of %o shows the parts %o', (dto, expected) => {
  // The amounts are compared with "0" as text, so 0 and "0" hide a part, while "0.00" and an
  // absent amount show it.
  const { ChargeAmountSend, ShowCommissionAmount, ShowCommissionAmountNatCurr } = new CommissionEchangeModel(dto);
  expect([ShowCommissionAmount, ShowCommissionAmountNatCurr, ChargeAmountSend]).toEqual(expected);
});
