/*
 * Prepares a claim for early repayment and keeps its calendar of non-working days current. `load`
 * fills the private fields, `createForm` builds the form from them, and `follow` then reads a
 * calendar at the start, after a change of account and on a new day. `_atFields$` mirrors the
 * current step and holds a calendar back while the user isn't at the fields, so whatever changes
 * the step must also update it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BehaviorSubject, catchError, filter, forkJoin, map, merge, Observable, of, startWith, Subscription, switchMap, take } from 'rxjs';

import { CreditEarlyRepaymentFormViewModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-form.view-model';
import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { RepaymentTypesStr } from 'corvane/claims/credit-early-repayment/repayment-types';
import { BankService } from 'corvane/contragent/bank.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { newDay$ } from 'corvane/core/utils/bank-day';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { AwaitedClaimsService, isAbout } from 'corvane/document/awaited-claims.service';
import { isAtWork } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { nameCredit } from 'corvane/products/credits/claims/name-credit';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { InterestUntil, readInterest } from 'corvane/products/credits/interest-until';
import { calculateSum } from 'corvane/products/credits/view-models/calculate-sum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { creditClaimPieces } from './credit-claim-pieces';
import { CreditClaimPage } from './credit-claim.page';

/**
 * The area whose calendar is used when the account has no `OperDepCode` or no account is chosen.
 */
const defaultArea = '1';

/** Repays a credit or a tranche early. */
@Component({
  selector: 'credit-early-repayment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [...creditClaimPieces, RequiredComponent, SwitchToggleFormControlMobileComponent],
  templateUrl: './credit-early-repayment.component.html',
})
export class CreditEarlyRepaymentComponent extends CreditClaimPage<CreditEarlyRepaymentFormViewModel> {
  private _found!: FoundCredit;
  private _accounts: AccountModel[] = [];
  private _companyName = '';
  /** The sum of early repayments that the bank has already accepted. */
  private _planned = 0;
  /**
   * Stays undefined where `readInterest` yields nothing; the form is built all the same.
   */
  private _interest?: InterestUntil;
  /** True while the user is at the step with the fields. */
  private readonly _atFields$ = new BehaviorSubject(true);

  constructor(
    private readonly _credits: CreditContainerService,
    private readonly _creditService: CreditService,
    private readonly _user: UserCorporateBaseService,
    private readonly _banks: BankService,
    private readonly _awaited: AwaitedClaimsService,
  ) {
    super();
    // Set after `super()`, because `notices` comes from the base class.
    this.notices.sent = 'Заявка отправлена';
  }

  /**
   * Without a repayment type the result is empty, even if `closeContract` is set: the suffix only
   * ever follows a type.
   */
  getRepaymentType({ closeContract, repaymentType }: CreditEarlyRepaymentFormViewModel): string {
    return repaymentType ? RepaymentTypesStr[repaymentType] + (closeContract ? ' с закрытием договора' : '') : '';
  }

  protected load(): Observable<void> {
    // If these claims can't be read, the bank adds up the sums by itself.
    const planned = this._awaited
      .find<CreditEarlyRepaymentOrderModel>([DocumentTypes.credit_prior_repayment], () => true, true)
      .pipe(catchError(() => of([])));
    // The interest depends on the credit that was found, so it is read in a second round, after
    // these four. For a missing credit undefined is passed on instead, which lets the check below
    // raise the error.
    return forkJoin([this._credits.init(this.id), this._products.getList(), this._user.getOrganization(), planned]).pipe(
      switchMap(([found, ...rest]) =>
        (found ? readInterest(this._creditService, found.credit) : of(undefined)).pipe(
          map((interest) => [found, ...rest, interest] as const),
        ),
      ),
      map(([found, { Accounts }, { ShortName }, claims, interest]) => {
        if (!found) throw ErrorModel.create('Этого кредита у компании больше нет');
        // The fields are written after the check, so a credit that isn't found leaves them as they
        // were.
        this._found = found;
        this._interest = interest;
        this._accounts = Accounts.filter((account) => account.isSettlement && account.canPay(found.credit.Currency));
        this._companyName = ShortName;
        // Only claims still at work and about this very credit count. With 300 and 200 at work for
        // it and 50 for another credit, just 300 and 200 are summed.
        this._planned = calculateSum(
          claims
            .filter(({ document }) => isAtWork(document.Status.Status) && isAbout(document, { of: nameCredit(found.credit) }))
            .map(({ document }) => parseNumber(document.amount)),
        );
      }),
    );
  }

  protected createForm(): CreditEarlyRepaymentFormViewModel {
    return new CreditEarlyRepaymentFormViewModel(this._found, this._accounts, this._companyName, this._planned, this._interest);
  }

  /**
   * Both `switchMap` calls drop what they were waiting for when something newer arrives: a change
   * of account cancels the former reading, and a newer calendar replaces one that is held back.
   * The subject replays its last value, so at the first step a calendar passes at once. The
   * returned subscription covers the whole chain.
   */
  protected override follow(form: CreditEarlyRepaymentFormViewModel): Subscription {
    // The subject outlives a single form, so it is brought in line with the step before the new
    // form starts listening.
    this._atFields$.next(this.currentStep === 1);
    return merge(form.valueChanges('AccountId'), newDay$)
      .pipe(
        startWith(null),
        switchMap(() => this._readCalendar(form.currentAccount)),
        // The step before the signature doesn't change under the user's eyes: a late answer waits until they return to the fields.
        switchMap((calendar) =>
          this._atFields$.pipe(
            filter(Boolean),
            take(1),
            map(() => calendar),
          ),
        ),
      )
      .subscribe((calendar) => form.setDaysSettings(calendar));
  }

  /**
   * The base class may refuse to move on when a field is invalid, so the step is compared
   * afterwards and not assumed. A repeated true does no harm: a waiting calendar takes one value
   * and stops.
   */
  override nextStep(): void {
    super.nextStep();
    this._atFields$.next(this.currentStep === 1);
  }

  /**
   * `toAction` in the base class also goes back through this method, so a calendar held back is
   * released on that way too.
   */
  override previousStep(): void {
    super.previousStep();
    this._atFields$.next(this.currentStep === 1);
  }

  /**
   * Gives undefined if the reading fails. The error is caught here, inside the inner stream,
   * because in `follow` it would end the subscription, and later changes of account would no
   * longer bring a calendar.
   */
  private _readCalendar(account?: AccountModel): Observable<WorkingDayCalendar | undefined> {
    const calendars = account?.OperDepCode
      ? this._banks.getOfficeNotWorkingDays(account.OperDepCode)
      : this._banks.getNonWorkingDays({ areaCode: defaultArea });
    // The answer is a list of which the first entry is used; an empty list gives undefined as
    // well.
    return calendars.pipe(
      map(([calendar]) => calendar),
      catchError(() => of(undefined)),
    );
  }
}
