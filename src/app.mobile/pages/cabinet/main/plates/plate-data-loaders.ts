/*
 * Reads further data for plates and writes it into the models and view models the page already
 * holds. A credit gets its next payment either from its schedule or from its unpaid operations,
 * which are grouped by date before the first group that isn't past is taken. Card files and
 * restrictions share _readForEach, which asks for every account and skips single failures.
 * Requests still open are dropped when _destroyed fires.
 */
import { Directive, isDevMode, OnDestroy } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, merge, Observable, of, Subject, takeUntil, tap } from 'rxjs';

import { groupBy } from 'corvane/core/utils/array.utils';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { printFormatDayAndMonthString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditDateGroup, CreditOperation } from 'corvane/products/credits/data/group-operations';
import { CreditPaymentCorporateViewModel } from 'corvane/products/credits/view-models/credit-payment-corporate.view-model';
import { CreditPaymentScheduleViewModel } from 'corvane/products/credits/view-models/credit-payment-schedule.view-model';
import { ProductGroupSet } from './product-group-set';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

/** Adds data to plates that are already drawn: next payments of credits, card files and restrictions. */
@Directive()
export abstract class PlateDataLoaders implements OnDestroy {
  protected readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _productService: ProductService,
    protected readonly _creditService: CreditService,
  ) {}

  ngOnDestroy(): void {
    // Has to come before complete, since takeUntil reacts to a value and not to a completion.
    this._destroyed.next();
    this._destroyed.complete();
  }

  /** Yields the same credits when their next payments have been read, or couldn't be. */
  loadCreditPayments(credits: CreditModel[]): Observable<CreditModel[]> {
    // forkJoin completes without a value for an empty list, so a caller waiting for the credits
    // would get none.
    if (!credits.length) return of(credits);
    // Emits once, after all schedules have come; a single error fails the whole and leads to
    // catchError below.
    return forkJoin(credits.map(({ Id }) => this._creditService.getCreditPaymentSchedule(Id))).pipe(
      map((schedules) => {
        for (const schedule of schedules) {
          if (!schedule?.IsSuccess || !schedule.Result) continue;
          const { CreditId } = schedule.Result;
          const credit = credits.find(({ Id }) => Id === CreditId);
          const next = new CreditPaymentScheduleViewModel(schedule.Result).NextPlanPays;
          // Without a next payment the credit keeps the values it had.
          if (!credit || !next) continue;
          // An amount of 0 is a real one and is stored as '0', which a plain truth test would
          // lose.
          if (next.Amount !== undefined && next.Amount !== null) credit.NextPaymentAmount = String(next.Amount);
          credit.NextPaymentFormattedDate = printFormatDayAndMonthString(next.PayDate);
        }
        return credits;
      }),
      catchError((error) => {
        if (isDevMode()) console.error('Ошибка при загрузке графика платежа по кредиту', error);
        return of(credits);
      }),
      takeUntil(this._destroyed),
    );
  }

  loadCreditOperations(credit: CreditModel): void {
    this._creditService
      .getCreditPaymentScheduleCorporate(credit.ContractId)
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: (operations) => {
          credit.NextPayment = this.getCreditNextPayment(credit.Currency, credit.CreditInformation?.CreditCurrentDebtOnLoan, operations);
          // Sent after NextPayment is set, so that listeners find the new payment.
          credit.OnSetNextPayment.next(true);
        },
        // NextPayment stays as it was. If there was none, the page asks again the next time it
        // loads payments for this credit.
        error: () => undefined,
      });
  }

  getCreditNextPayment(
    currency: string,
    currentDebt?: number | null,
    operations?: CreditOperation[] | null,
  ): CreditPaymentCorporateViewModel {
    // Without operations there is nothing to choose from, so an empty payment is returned, already
    // marked as formed.
    if (!operations?.length) {
      const payment = new CreditPaymentCorporateViewModel();
      payment.IsFormed = true;
      return payment;
    }
    const dateGroup = this.markNextPaymentGroup(this.groupOperationsByDate(operations));
    // dateGroup is undefined if all unpaid operations are past. A debt of 0 counts as no principal
    // debt, and so does an unknown one.
    return new CreditPaymentCorporateViewModel({ dateGroup, currency, hasNoPrincipalDebt: !currentDebt });
  }

  /** The unpaid operations, the earliest date first. */
  groupOperationsByDate(operations: CreditOperation[]): CreditDateGroup[] {
    // Operations whose NotExecAmount is 0 or missing drop out here.
    const unpaid = operations.filter(({ NotExecAmount }) => NotExecAmount);
    return groupBy(unpaid, ({ OperationDate }) => OperationDate)
      .map(({ Key, Values }) => ({ date: Key, operations: Values }))
      .sort((a, b) => getDay(a) - getDay(b));
  }

  markNextPaymentGroup(groups: CreditDateGroup[]): CreditDateGroup | undefined {
    const today = getBankToday().getTime();
    // Relies on the order by date, as find takes the first match: from 1 January 2020 and 1 and 15
    // March of next year it picks 1 March.
    const next = groups.find((group) => getDay(group) >= today);
    // Marks the group itself, not a copy, so the list that was passed in shows the marks too.
    return next && Object.assign(next, { isFuture: true, isNext: true });
  }

  /** Completes when the card files of all accounts have been read, or couldn't be. */
  getAccountsCardIndex(accounts: Pick<ProductGroupSet, 'AssortedProducts'>): Observable<unknown> {
    return this._readForEach(accounts, (account) =>
      this._productService.getAccountCardIndex(account.Id).pipe(tap((cardIndex) => (account.CardIndex = cardIndex))),
    );
  }

  /** Does the same for the accounts' restrictions. */
  getAccountStays(accounts: Pick<ProductGroupSet, 'AssortedProducts'>): Observable<unknown> {
    // IsLimited stays undefined until the answer comes, which keeps "not known" apart from "no
    // restrictions".
    return this._readForEach(accounts, (account) =>
      this._productService.getAccountStays(account.Number).pipe(tap((stays) => (account.IsLimited = stays.length > 0))),
    );
  }

  private _readForEach(
    { AssortedProducts }: Pick<ProductGroupSet, 'AssortedProducts'>,
    read: (account: ProductPlateItemViewModel) => Observable<unknown>,
  ): Observable<unknown> {
    const accounts = AssortedProducts.flatMap(({ Products }) => Products);
    // catchError belongs to the single request; around the merged stream, the first failure would
    // end the reading for the other accounts. With no accounts the stream completes at once, so a
    // caller waiting for its end isn't held up.
    return merge(...accounts.map((account) => read(account).pipe(catchError(() => EMPTY)))).pipe(takeUntil(this._destroyed));
  }
}

function getDay({ date }: CreditDateGroup): number {
  // setHours returns the time of midnight, so the hour plays no part. A date that can't be parsed
  // counts as 0: it sorts before present dates and is never taken as the next one.
  return parseDate(date)?.setHours(0, 0, 0, 0) ?? 0;
}
