import { findLack } from 'corvane/document/kinds/payment-cover';
import { catchError, EMPTY, Observable, of, Subject, Subscription, switchMap, takeUntil, timer } from 'rxjs';

import { parseNumber } from 'corvane/core/utils/number.utils';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { CommissionEchangeModel, CommissionRequest } from './commission';
import { CurrencyRatePrimeCorporateModel, FirmRateRequest } from './firm-rate';
import { FormLock } from './form-lock';
import { compareClocks, FirmRateTerm } from './signing-deadline';

/** The waiting sign appears after so many milliseconds. */
const patience = 4000;

/** The requests to the bank; `CurrencyExchangeService` implements them. */
export interface QuoteSource {
  getCurrRatePrime(request: FirmRateRequest): Observable<CurrencyRatePrimeCorporateModel | null>;
  getCommissionPrime(request: CommissionRequest): Observable<CommissionEchangeModel | null>;
  /** False when the bank has no request for the commission, so the form doesn't wait for one. */
  readonly namesCommission: boolean;
}

/** The account that pays the commission, and the exchanged amount that is debited from it, too. */
export interface FeePayer {
  charges?: { Available?: number | string | null; Balance?: number | string } | null;
  exchanged?: number;
  /** What the exchange brings to the account that pays the commission. */
  income?: number;
  /** The money goes to another bank, which has an additional commission. */
  isSent?: boolean;
}

/**
 * The firm rate of a form, which is only valid for some seconds. The form calls `ask`, and `drop` when something changes on which
 * the rate depends; a late answer is then ignored.
 *
 *     none ──ask──► waiting ──take──► live ──time is up──► expired ──ask──► waiting ...
 *                      └──────────► refused, or failed
 */
export class FirmQuote {
  /** The last answer, also a refusal. */
  Rate?: CurrencyRatePrimeCorporateModel;
  Commission?: CommissionEchangeModel;
  /** The request for the commission is running or about to start. */
  IsPricing = false;
  /** Why the commission is unknown. */
  CommissionError = '';
  /** Null in the first seconds of waiting, in which no sign is shown yet, then true. */
  IsLoading: boolean | null = false;
  IsExpired = false;
  /** The request has failed, so there is no rate and the user may try again. */
  HasFailed = false;
  readonly Timer = new TimerViewModel();
  /** The form's requests; undefined cancels the running one. */
  readonly RateExchange$ = new Subject<FirmRateRequest | undefined>();
  readonly Commission$ = new Subject<CommissionRequest | undefined>();
  /** The rate has just run out. */
  readonly Expired$ = new Subject<void>();
  /** The request for the commission has ended, with or without a result. */
  readonly Priced$ = new Subject<void>();

  private readonly _lock: FormLock;
  private _patience?: Subscription;
  private _endsAt = 0;
  private _isPriced = false;
  /** The last request for the commission, and its answer. */
  private _question = '';
  private _answer?: CommissionEchangeModel;

  constructor(form: { Controls: FormControlViewModel[] }) {
    this._lock = new FormLock(form);
    this.Timer.OnEnd.subscribe(() => this._endsAt && this.expire());
  }

  /** Whether the shown rate can be signed now. Compares the time, as the countdown stops while the phone sleeps. */
  get IsLive(): boolean {
    return !!this.Rate?.Price && !this.Rate.IsError && Date.now() < this._endsAt;
  }

  get IsWaiting(): boolean {
    return this.IsLoading !== false;
  }

  /** The validity of the rate, which the order stores so that a late signature can be refused. */
  get Term(): FirmRateTerm & { RateId?: string } {
    const { CorrectedActiveTime, PrimeActiveTime, PrimeSendTime, RateId } = this.Rate ?? {};
    return this.IsLive ? { PrimeActiveTime: PrimeActiveTime || CorrectedActiveTime, PrimeSendTime, RateId } : {};
  }

  /** Sends the form's requests to the bank until the form ends. A cancelled request has no answer. */
  connect(source: QuoteSource, onRate: (rate: CurrencyRatePrimeCorporateModel | null) => void, until: Observable<unknown>): void {
    this._isPriced = source.namesCommission;
    this.RateExchange$.pipe(
      switchMap((request) => (request ? source.getCurrRatePrime(request).pipe(catchError(() => of(null))) : EMPTY)),
      takeUntil(until),
    ).subscribe(onRate);
    this.Commission$.pipe(
      switchMap((request) => (request ? source.getCommissionPrime(request).pipe(catchError(() => of(null))) : EMPTY)),
      takeUntil(until),
    ).subscribe((commission) => this._price(commission));
    until.subscribe(() => this.drop());
  }

  /** Locks the form until `take` or `drop`. */
  ask(request: FirmRateRequest): void {
    this.drop();
    this._lock.setFormReadonlyWithSaveState(true, false);
    this.IsLoading = null;
    this._patience = timer(patience).subscribe(() => (this.IsLoading = true));
    this.RateExchange$.next(request);
  }

  /** True for a valid rate. An answer without data counts as a failure. */
  take(rate?: CurrencyRatePrimeCorporateModel | null): boolean {
    this._free();
    const isAnswer = !!rate && (rate.IsError || !!rate.Price);
    this.HasFailed = !isAnswer;
    this.Rate = isAnswer ? rate : undefined;
    if (!this.Rate || this.Rate.IsError) return false;
    const { CorrectedActiveTime } = this.Rate;
    compareClocks(this.Rate, CorrectedActiveTime);
    this._endsAt = Date.now() + CorrectedActiveTime * 1000;
    if (CorrectedActiveTime > 0) this.Timer.setTimeOut(CorrectedActiveTime);
    else this.expire();
    return true;
  }

  /** Drops the former commission, unless the request is the same as before. Without a request the bank isn't asked. */
  askCommission(request?: CommissionRequest): void {
    const question = JSON.stringify(request ?? '');
    const isSame = !!request && question === this._question;
    this.forgetCommission(!!request);
    if (isSame && this._answer) this._take(this._answer);
    if (isSame) return;
    this._question = question;
    this._answer = undefined;
    this.Commission$.next(request);
  }

  /** Drops the commission, as something on which it depends has changed. */
  forgetCommission(isPricing = true): void {
    this.Commission = undefined;
    this.CommissionError = '';
    this.IsPricing = isPricing && this._isPriced;
  }

  /** The error that prevents the signature: the commission is unknown, or the account doesn't cover both amount and commission. */
  findFeeFault({ charges, exchanged = 0, income, isSent }: FeePayer): string | undefined {
    const { Commission: fee } = this;
    if (!fee) return this._isPriced ? this.CommissionError || 'Банк ещё считает комиссию. Подождите немного' : undefined;
    const needed = exchanged + parseNumber(fee.CommissionAmount) + (isSent ? parseNumber(fee.ChargeAmountSend) : 0);
    return findLack(parseNumber(charges?.Available ?? charges?.Balance), needed, income)
      ? 'На счёте не хватит денег на комиссию'
      : undefined;
  }

  expire(): void {
    this._endsAt = 0;
    this.IsExpired = true;
    this.Expired$.next();
  }

  /** Drops the rate, as something on which it depends has changed. */
  drop(): void {
    this._free();
    this._endsAt = 0;
    if (this.Timer.IsLive) this.Timer.dropTimer();
    this.Rate = undefined;
    this.IsExpired = this.HasFailed = false;
    this.RateExchange$.next(undefined);
    this.askCommission();
  }

  private _price(commission: CommissionEchangeModel | null): void {
    this.forgetCommission(false);
    if (commission && !commission.Error) this._take(commission);
    else {
      // Allows the same request again after a failure.
      this._question = '';
      if (this._isPriced) this.CommissionError = commission?.Error || 'Не удалось узнать комиссию';
    }
    this.Priced$.next();
  }

  private _take(commission: CommissionEchangeModel): void {
    this._answer = this.Commission = commission;
    this.IsPricing = false;
  }

  private _free(): void {
    this._patience?.unsubscribe();
    this.IsLoading = false;
    this._lock.setFormReadonlyWithSaveState(false, false);
  }
}
