/*
 * Reads what a deposit claim needs, builds the form from it, and sends the claim for signing once
 * validation is over. The reading passes its result to _open, which either leaves for the list of
 * deposits or creates the form through the inherited open(). On submit the form is checked, turned
 * into request data and handed to the deposits service together with a callback, _finish, that
 * ends the form and shows the outcome. The inherited work() wraps the sending, and submit()
 * ignores calls while the form is under way.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, forkJoin, map, Observable, ObservedValueOf, of, startWith, switchMap, take } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { NoteChoicesDirective } from 'corvane/core/forms/base/note-choices.directive';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { ProductService } from 'corvane/products/core/product.service';
import { DepositCreateSuccessViewModel } from 'corvane/products/deposits/claims/deposit-create-success.view-model';
import { DepositOpeningModel } from 'corvane/products/deposits/claims/deposit-opening.model';
import { countUnits } from 'corvane/core/utils/count-units';
import { DepositModuleOptions } from 'corvane/products/deposits/deposit-module.options';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { ApplicationFormViewModel } from 'corvane/products/deposits/opening/application-form.view-model';
import { DepositProgramGroup } from 'corvane/products/deposits/programs/deposit-program-group';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { ReturnAccountComponent } from '../return-account.component';
import { DepositGroupNamePipe, DepositRatePipe } from './deposit.pipes';
import { TerminationTableComponent } from './termination-table.component';
import { translateItems } from './translate-items';

/** The region whose public holidays apply to all deposits. */
const defaultArea = '1';

/** The form for a new deposit, from reading its data to signing the claim. */
@Component({
  selector: 'deposit-application-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    AsyncPipe,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    DepositGroupNamePipe,
    DepositRatePipe,
    ExpandableBlockComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    LoadStateComponent,
    NoteChoicesDirective,
    NotificationAlertComponent,
    RequiredComponent,
    ReturnAccountComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TerminationTableComponent,
    TranslatePipe,
  ],
  templateUrl: './application-form.component.html',
  styles: `
    .form {
      display: contents;
    }

    h2,
    h3 {
      overflow-wrap: anywhere;
    }

    h3 {
      font: var(--font-subtitle);
    }

    .note {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .submit {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class ApplicationFormComponent extends KeptFormPage<ApplicationFormViewModel> {
  /** Emits when the form can't be sent because a field is wrong. */
  @Output() readonly invalid = new EventEmitter<void>();

  /** The data that the form needs. */
  readonly facts = new Reading(() => this._read(), { show: (facts) => this._open(facts), isFixed: true });
  /**
   * Stays undefined until _open has accepted the group; submit() does nothing before that.
   */
  group?: DepositProgramGroup;
  /**
   * Starts as true and is replaced by the value read; a failed check also gives true, so an error
   * alone doesn't keep the user from signing.
   */
  canSign = true;

  /**
   * Templates see members of the class but not imports, so the function is repeated here as a
   * field.
   */
  protected readonly countUnits = countUnits;
  protected readonly rateLabel = 'Минимальная гарантированная ставка';
  protected readonly infoLess30 = 'Проценты банк выплатит вместе с депозитом в день возврата.';
  protected readonly infoAbove30 = 'Проценты начисляются со следующего дня после размещения денег и выплачиваются выбранным способом.';
  protected readonly infoAfterCheckTime = 'Банк спишет сумму депозита с этого счёта, когда примет заявку.';
  protected readonly infoLater =
    'Для активации депозита необходимо внести денежные средства в течение 3 дней с момента открытия, иначе депозит будет автоматически закрыт. При поступлении денежных средств не в дату подачи заявления срок депозита сдвигается.';

  constructor(
    private readonly _deposits: DepositsService,
    private readonly _products: ProductService,
    private readonly _router: Router,
    private readonly _user: UserCorporateBaseService,
    private readonly _banks: BankService,
    private readonly _route: ActivatedRoute,
    private readonly _deposit: DepositService,
    private readonly _translate: TranslateService,
    private readonly _signing: SigningFormManagerBaseService,
  ) {
    super();
  }

  /**
   * Starts the reading; the form is created later, when its data comes to _open.
   */
  override begin(): void {
    this.facts.read();
  }

  /**
   * Checks the form and sends the claim. The check may have to wait for an asynchronous validator,
   * so sending is chained to it with switchMap instead of following it directly.
   */
  submit(): void {
    const { group, Model: form } = this;
    // Stops a call that comes before the form is open, and a second tap while the first claim is
    // still being handled.
    if (!form || !group || form.isUnderWay) return;
    form.renew();
    // Marks the fields as touched, the state on which forms usually show errors, so that fields
    // the user skipped are covered too.
    form.markAsTouched();
    this.work(
      form,
      this._isValid(form).pipe(
        switchMap((isValid) => {
          const data = isValid ? form.getRequestData() : undefined;
          // Both an invalid form and a form that yields no data end here: the parent hears of it
          // through the event, and EMPTY completes the stream without a request.
          if (!data) {
            this.invalid.emit();
            return EMPTY;
          }
          // The chosen program is found by progContrId, or by offerRef when the former is null or
          // undefined. It must be among the group's items, because the result of find is
          // destructured without a check.
          const { caption } = group.items.find(({ id }) => id === (data.progContrId ?? data.offerRef))!;
          // The caption is looked up before sending and captured here, so _finish doesn't depend
          // on the form's data, which may be cleared by then.
          const finish = (claim: DocumentIdentity, outcome: DocumentOutcome) => this._finish(form, claim, outcome, caption);
          return this._deposits.createDepositRequest(data, form, finish);
        }),
      ),
    ).subscribe();
  }

  /** Some banks agree on the rate with each sole proprietor, so none is shown to them. */
  protected isRateShown(isIP: boolean | null): boolean {
    // Companies see the rate whatever the option says. For a sole proprietor it is hidden only if
    // ShowIpRate is exactly false, so an unset option shows it; a null isIP counts as not being
    // one.
    return !isIP || DepositModuleOptions.Instance.ShowIpRate !== false;
  }

  private _read() {
    const { params, queryParams } = this._route.snapshot;
    // forkJoin waits for all five sources to complete and emits one object. Without its own
    // catchError a source fails the whole reading: this holds for the group, the accounts and the
    // organization, while the banks and canSign have fallbacks. The take(1) lets canSign complete
    // even if its stream stays open, as forkJoin would otherwise wait for ever.
    return forkJoin({
      group: this._deposits.getProgramByCode(params['code'], queryParams['group']),
      accounts: this._products.getList().pipe(map(({ Accounts }) => Accounts)),
      organization: this._user.getOrganization(),
      // Without the directory the bank checks the BIC itself.
      banks: this._banks.getBanksRu().pipe(catchError(() => of([]))),
      // Otherwise the signature's sheet tells.
      canSign: this._signing.canSign().pipe(
        take(1),
        catchError(() => of(true)),
      ),
    });
  }

  private _open({ accounts, banks, canSign, group, organization }: ObservedValueOf<ReturnType<typeof this._read>>): void {
    // Covers both an unknown code and a group that can't be opened here. The address is replaced,
    // so going back doesn't lead to this form again and from there straight to another redirect.
    if (!group?.canBeOpenedHere) {
      void this._router.navigate(['/cabinet/deposit/open'], { replaceUrl: true });
      return;
    }
    // The group is set before the form is opened, because submit() needs both.
    this.group = group;
    this.canSign = canSign;
    // The form comes from a factory, so creating it is left to the inherited open(). The accounts
    // and the organization are already read and are wrapped with of(), since the view model takes
    // streams for them.
    this.open(() => {
      const form = new ApplicationFormViewModel(group, of(accounts), of(organization), this._getCalendar(), banks, this._deposit);
      translateItems(form.ControlsMap.percentPaymentType, this._translate);
      return form;
    });
    this.Model?.renew();
  }

  /** Waits for the bank's check of the account. */
  private _isValid({ Form }: ApplicationFormViewModel): Observable<boolean> {
    // statusChanges reports changes only, so startWith adds the current status; without it a form
    // that is already valid would never give an answer. For PENDING and then VALID the first is
    // skipped and the result is true; INVALID gives false at once. The take(1) ends the wait, so
    // later edits can't send the claim again.
    return Form.statusChanges.pipe(
      startWith(Form.status),
      filter((status) => status !== 'PENDING'),
      take(1),
      map((status) => status === 'VALID'),
    );
  }

  /**
   * Ends the form and shows the result. The detailed success view is built only for a sent claim
   * whose document is a DepositOpeningModel; in other cases the description is an empty object.
   * After the ending the user goes on to the main page.
   */
  private _finish(form: ApplicationFormViewModel, claim: DocumentIdentity, outcome: DocumentOutcome, caption: string): void {
    // A sent claim may change the company's products, so their lists are updated; other outcomes
    // leave them alone.
    if (outcome === 'sent') this._products.updateAllKinds();
    // The form is cleared, as sending it again would open the same deposit once more.
    const describe = (document: unknown) =>
      outcome === 'sent' && document instanceof DepositOpeningModel
        ? new DepositCreateSuccessViewModel(document, { Caption: caption })
        : {};
    this.end(form, outcome, () => this._ending.show(claim, outcome, undefined, describe)).subscribe(() =>
      this._ending.goOn(this._page, ['/cabinet/main']),
    );
  }

  /** Without the calendar the form only knows weekends. */
  private _getCalendar(): Observable<WorkingDayCalendar | undefined> {
    // The answer is a list of which the first calendar is used, and an empty list gives undefined.
    // On failure the stream completes without a value, so the error doesn't reach the form.
    return this._banks.getNonWorkingDays({ areaCode: defaultArea }).pipe(
      map(([calendar]) => calendar),
      catchError(() => EMPTY),
    );
  }
}
