/*
 * Lists the contracts for regular payments with the date of the next payment, and leads to a
 * single contract or to the form for a new one. One read fetches the contracts, the accounts and
 * the calendar together; it sets the calendar and the two flags before it hands on the sorted
 * contracts. The template then asks for the next dates, which are calculated with that calendar
 * and cached per contract.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { Dayjs } from 'dayjs';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { NOT_RESIDENT_FL_BALANCE_NUMBER, NOT_RESIDENT_UL_BALANCE_NUMBER } from 'corvane/core/forms/validation/account.validators';
import { Reading } from 'corvane/core/http-requests/reading';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { DocumentRegularPaymentModel, formatPaymentTime } from 'corvane/regular-payment/document-regular-payment.model';
import { findNextPayment } from 'corvane/regular-payment/next-payment';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { toMonthInText } from 'corvane/shared/pipes/month-in-text.pipe';
import { DetailMoney } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/**
 * Account numbers that start with one of these belong to those who aren't residents.
 */
const notResidents = [NOT_RESIDENT_UL_BALANCE_NUMBER, NOT_RESIDENT_FL_BALANCE_NUMBER];

/** The contracts for regular payments. */
@Component({
  selector: 'regular-payments',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    FormatAccountNumberPipe,
    IconButtonComponent,
    MoneyComponent,
    MoreRowsComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './regular-payments.component.html',
  styleUrl: './regular-payments.component.scss',
})
export class RegularPaymentsComponent {
  readonly reading = new Reading(() => this.loadContracts());
  /** The bank only makes regular payments for residents. */
  isResident = false;
  isOffered = true;

  protected readonly cleanCompanyName = cleanCompanyName;
  /**
   * Stays undefined until the first read, and also after a read in which the calendar failed.
   */
  private _calendar?: WorkingDayCalendar;
  /** Each is kept until its time has come, as templates ask at every render. */
  private readonly _nextPayments = new WeakMap<DocumentRegularPaymentModel, Dayjs | undefined>();

  constructor(
    private readonly _router: Router,
    private readonly _service: RegularPaymentsService,
    private readonly _accounts: AccountService,
    private readonly _banks: BankService,
  ) {}

  /**
   * Gives an empty list before the first read, so callers need no check.
   */
  get contracts(): DocumentRegularPaymentModel[] {
    return this.reading.value ?? [];
  }

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  loadContracts(): Observable<DocumentRegularPaymentModel[]> {
    // forkJoin waits for all three and fails as soon as one fails, which is why _readCalendar
    // catches its own error.
    return forkJoin([this._service.getContracts(), this._accounts.getAccounts(), this._readCalendar()]).pipe(
      map(([contracts, accounts, calendar]) => {
        // Set before the contracts are returned, as getNextPayment needs it once they are
        // rendered.
        this._calendar = calendar;
        // The same condition as in offersRegularPayments, which guards the route of the form.
        this.isOffered = !RegularPaymentModuleOptions.instance.regularPaymentOptions.hideRegularPayments;
        // One account with neither prefix is enough: a company with one non-resident account and
        // one ordinary account counts as a resident. Without accounts the result is false.
        this.isResident = accounts.some(({ Number }) => !notResidents.some((prefix) => Number?.startsWith(prefix)));
        return this.sortContracts(contracts);
      }),
    );
  }

  /** Sorts by date, the newest first, and then by number. */
  sortContracts(contracts: DocumentRegularPaymentModel[]): DocumentRegularPaymentModel[] {
    // A contract without a date counts as 1970 and so ends up below those with later dates.
    const time = ({ DocDate }: DocumentRegularPaymentModel) => DocDate?.getTime() ?? 0;
    // Equal dates give 0, so the numbers decide. They are compared as integers: 12 comes before 9,
    // which a comparison as text would reverse. If a number is missing, the difference is NaN,
    // which sort treats as equal. The array is sorted in place, so the caller's own array changes
    // too.
    return contracts.sort(
      (one, other) => time(other) - time(one) || parseInt(other.DocNumber ?? '', 10) - parseInt(one.DocNumber ?? '', 10),
    );
  }

  toRegularPaymentCreatePage(): void {
    // isResident starts as false, so nothing happens before the first read has ended.
    if (this.isResident) void this._router.navigateByUrl(pageAddresses.regularPayment);
  }

  toContractInfo({ Id }: DocumentRegularPaymentModel): void {
    void this._router.navigate(['/cabinet/regular-payments', Id]);
  }

  protected asMoney(body: DetailMoney | string): DetailMoney | undefined {
    // Tells the two kinds of body apart: money is returned as it is, plain text gives undefined.
    return typeof body === 'string' ? undefined : body;
  }

  /** The bank only sends the schedule, so the next date is calculated here. For the first working day of a month the calendar is needed. */
  protected getNextPayment(contract: DocumentRegularPaymentModel): string {
    // has is asked first because undefined is a valid cached result: a contract with no next
    // payment isn't calculated again at each render. A date is replaced once it has passed, so one
    // for 10:00 is still used at 10:00 and recalculated at 10:01. Without a calendar no day counts
    // as a working day.
    if (!this._nextPayments.has(contract) || this._nextPayments.get(contract)?.isBefore(getBankNow()))
      this._nextPayments.set(
        contract,
        findNextPayment(contract, (day) => !!this._calendar?.isWorkingDay(day.toDate())),
      );
    return formatPaymentTime(this._nextPayments.get(contract)?.toDate());
  }

  protected toDay(date?: Date): string {
    // Pads a day of one digit: "5 марта" becomes "05 марта", while "15 марта" doesn't match and
    // stays.
    return toMonthInText(formatDateString(date, false, true)).replace(/^\d /, '0$&');
  }

  private _readCalendar(): Observable<WorkingDayCalendar | undefined> {
    // A missing calendar affects only the calculated dates, so its failure becomes undefined and
    // the contracts are still listed.
    return this._banks.getNonWorkingDays().pipe(
      map(([calendar]) => calendar),
      catchError(() => of(undefined)),
    );
  }
}
