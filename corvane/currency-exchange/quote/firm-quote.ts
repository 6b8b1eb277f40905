import { catchError, EMPTY, Observable, of, Subject, Subscription, switchMap, takeUntil, timer } from 'rxjs';

import { parseNumber, round } from 'corvane/core/utils/number.utils';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { CommissionEchangeModel, CommissionRequest } from './commission';
import { CurrencyRatePrimeCorporateModel, FirmRateRequest } from './firm-rate';
import { FormLock } from './form-lock';
import { FirmRateTerm } from './signing-deadline';

/** How long the wait stays without a sign, in milliseconds. */
const patience = 4000;

/** Who asks the bank: `CurrencyExchangeService`. */
export interface QuoteSource {
  getCurrRatePrime(request: FirmRateRequest): Observable<CurrencyRatePrimeCorporateModel | null>;
  getCommissionPrime(request: CommissionRequest): Observable<CommissionEchangeModel | null>;
  /** Where the bank names no commission, nobody waits for one. */
  readonly namesCommission: boolean;
}

/** From which account the bank takes its fee, and what leaves that account beside it. */
export interface FeePayer {
  charges?: { Available?: number | string | null; Balance?: number | string } | null;
  exchanged?: number;
  /** The money goes to another bank, which costs more. */
  isSent?: boolean;
}

/**
 * The firm rate of a form: asked for, live for some seconds, then worth nothing. The form says what the bank has to know, and
 * calls `drop` whenever something changes on which the rate depends; a late answer is then heard no more.
 *
 *     none ──ask──► waiting ──take──► live ──the time is over──► expired ──ask──► waiting ...
 *                      └──────────► refused, or failed
 */
export class FirmQuote {
  /** The last answer, a refusal included. */
  Rate?: CurrencyRatePrimeCorporateModel;
  Commission?: CommissionEchangeModel;
  /** The commission is being asked for, or is about to be. */
  IsPricing = false;
  /** Why there is none. */
  CommissionError = '';
  /** Null in the first seconds of the wait, which show no sign of it, then true. */
  IsLoading: boolean | null = false;
  IsExpired = false;
  /** The bank couldn't be asked: there is no rate, and it may be tried again. */
  HasFailed = false;
  readonly Timer = new TimerViewModel();
  /** What the form wants to know; nothing takes a question back. */
  readonly RateExchange$ = new Subject<FirmRateRequest | undefined>();
  readonly Commission$ = new Subject<CommissionRequest | undefined>();
  /** The rate has just run out. */
  readonly Expired$ = new Subject<void>();
  /** The bank has named its commission, or hasn't. */
  readonly Priced$ = new Subject<void>();

  private readonly _lock: FormLock;
  private _patience?: Subscription;
  private _endsAt = 0;
  private _isPriced = false;
  /** What the bank has been asked for last, and its answer. */
  private _question = '';
  private _answer?: CommissionEchangeModel;

  constructor(form: { Controls: FormControlViewModel[] }) {
    this._lock = new FormLock(form);
    this.Timer.OnEnd.subscribe(() => this._endsAt && this.expire());
  }

  /** What the screen shows can be signed now. The clock decides: a sleeping phone's countdown stands still. */
  get IsLive(): boolean {
    return !!this.Rate?.Price && !this.Rate.IsError && Date.now() < this._endsAt;
  }

  get IsWaiting(): boolean {
    return this.IsLoading !== false;
  }

  /** What the order keeps of a live rate, so that a late signature can be refused. */
  get Term(): FirmRateTerm & { RateId?: string } {
    const { PrimeActiveTime, PrimeSendTime, RateId } = this.Rate ?? {};
    return this.IsLive ? { PrimeActiveTime, PrimeSendTime, RateId } : {};
  }

  /** Answers the form's questions until it is left. A question that has been taken back is answered no more. */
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

  /** Holds the form still until `take` or `drop`. */
  ask(request: FirmRateRequest): void {
    this.drop();
    this._lock.setFormReadonlyWithSaveState(true, false);
    this.IsLoading = null;
    this._patience = timer(patience).subscribe(() => (this.IsLoading = true));
    this.RateExchange$.next(request);
  }

  /** True for a rate to go on with. An answer without data is no rate. */
  take(rate?: CurrencyRatePrimeCorporateModel | null): boolean {
    this._free();
    const isAnswer = !!rate && (rate.IsError || !!rate.Price);
    this.HasFailed = !isAnswer;
    this.Rate = isAnswer ? rate : undefined;
    if (!this.Rate || this.Rate.IsError) return false;
    const { CorrectedActiveTime } = this.Rate;
    this._endsAt = Date.now() + CorrectedActiveTime * 1000;
    if (CorrectedActiveTime > 0) this.Timer.setTimeOut(CorrectedActiveTime);
    else this.expire();
    return true;
  }

  /** The commission before no longer holds, unless the question is the same. Without a request nothing is asked. */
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

  /** The commission no longer holds, as something has changed on which it depends. */
  forgetCommission(isPricing = true): void {
    this.Commission = undefined;
    this.CommissionError = '';
    this.IsPricing = isPricing && this._isPriced;
  }

  /** Nobody signs a deal before its price is known, nor one that the account can't pay: the bank does nothing by half. */
  findFeeFault({ charges, exchanged = 0, isSent }: FeePayer): string | undefined {
    const { Commission: fee } = this;
    if (!fee) return this._isPriced ? this.CommissionError || 'Банк ещё считает комиссию. Подождите немного' : undefined;
    const needed = exchanged + parseNumber(fee.CommissionAmount) + (isSent ? parseNumber(fee.ChargeAmountSend) : 0);
    return round(needed, 2) > parseNumber(charges?.Available ?? charges?.Balance) ? 'На счёте не хватит денег на комиссию' : undefined;
  }

  expire(): void {
    this._endsAt = 0;
    this.IsExpired = true;
    this.Expired$.next();
  }

  /** What the rate was about has changed. */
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
      // The same question may be asked again.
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
