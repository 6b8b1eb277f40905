import { ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';
import { map, merge, Observable, shareReplay, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AsyncValidators } from 'corvane/core/forms/validation/async-validators';
import { readAmount } from 'corvane/core/forms/validation/validation.utils';
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { DepositService } from '../deposit.service';
import { PercentPaymentType, percentPaymentTypeCaptionMap } from '../enums/percent-payment-type.enum';
import { DepositProgramGroup } from '../programs/deposit-program-group';
import { DepositProgramDto } from '../programs/deposit-program.dto';
import { getSumAtEnd } from '../programs/sum-at-end';
import { DepositTerminationViewModel } from '../view-models/deposit-termination.view-model';
import { BankCalendar, BankingDays, getEndDate } from './banking-days';
import { DepositRequestDto } from './deposit-request.dto';
import { ProgramFinder } from './program-finder';
import { isSoleProprietor } from './is-sole-proprietor';
import { ReturnAccount, ReturnAccountField } from './return-account';
import { TermFormControlViewModel } from './term-form-control.view-model';

export type ApplicationField =
  'percentPaymentType' | 'amount' | 'term' | 'endDate' | 'depositLater' | 'writeOffAccount' | ReturnAccountField;

const ruble = 'RUB';

/**
 * The form to open a deposit. The term and the end date depend on each other. Both have to be within the limits of the group, and the
 * deposit has to end on a working day of the bank.
 */
export class ApplicationFormViewModel extends FormBaseViewModel<DepositRequestDto | undefined, ApplicationField> {
  /** True for a personal offer, whose amount and term can't be changed. */
  readonly isPersonal: boolean = false;
  readonly isIP$: Observable<boolean>;
  readonly returnAccount: ReturnAccount;
  readonly TerminationViewModel = new DepositTerminationViewModel(ruble, 'table');

  /** The form has changed the term, as the chosen payment of interest has other limits. */
  termShiftedByConditions = false;
  /** The number of days by which the form has changed the term so that it ends on a working day. */
  termShiftedByWeekends = 0;
  /** The annual rate in percent. */
  rate = 0;
  /** The amount that the company receives at the end, including the deposit itself. */
  income = 0;
  /** Why there is no rate for the chosen term. */
  programError = '';

  private readonly _programs: ProgramFinder;
  private _program?: DepositProgramDto;
  private _calendar?: BankCalendar;
  private _days = new BankingDays();
  /** True while the form itself changes the end date: the note about a changed term then stays. */
  private _isAdjusting = false;
  /** The bank's answers about each account, so that it isn't asked again at each change of the amount. */
  private readonly _timeChecks = new Map<string, ReturnType<DepositService['checkCreateTime']>>();

  constructor(
    private readonly _group: DepositProgramGroup | undefined,
    accounts$: Observable<AccountModel[]>,
    organization$: Observable<Pick<OrganizationInfoModel, 'Type'>>,
    calendar$: Observable<BankCalendar | null | undefined>,
    banks: BankRuModel[] | null | undefined,
    private readonly _depositService: DepositService,
  ) {
    super(() => undefined);
    this.isIP$ = organization$.pipe(map(isSoleProprietor));
    this.returnAccount = new ReturnAccount(this, banks ?? []);
    this._programs = new ProgramFinder(_group?.items ?? []);
    if (!_group) return;
    this.isPersonal = _group.isPersonal;
    this.Loading = true;
    this.initialize();
    this.returnAccount.start();
    this._watch();
    accounts$.pipe(takeUntil(this.takeUntil$)).subscribe((accounts) => this._offerAccounts(accounts));
    this.setFormValue('percentPaymentType', _group.percentPaymentTypes[0], true, false);
    this._checkPayer();
    calendar$.pipe(takeUntil(this.takeUntil$)).subscribe((calendar) => this.setDaysSettings(calendar));
    this.onNewDay(() => this.renew());
    this.Loading = false;
  }

  get isOwnAccount(): boolean {
    return this.returnAccount.isOwnAccount;
  }
  set isOwnAccount(isOwnAccount: boolean) {
    this.returnAccount.isOwnAccount = isOwnAccount;
  }

  get DefaultBikItems(): SelectItemModel[] {
    return this.returnAccount.DefaultBikItems;
  }

  get term(): number {
    return this.getFormValue('term') ?? 0;
  }

  private get _paymentType(): PercentPaymentType {
    return this.getFormValue('percentPaymentType');
  }

  override getControls(): FormControlViewModel[] {
    const number: FormControlOptions = { inputMode: 'numeric', inputType: 'number', placeholder: '', readonly: this.isPersonal };
    const types = this._group?.percentPaymentTypes ?? [];
    return [
      new SelectFormControlViewModel(
        'percentPaymentType',
        null,
        types.map((type) => new SelectItemModel(type, percentPaymentTypeCaptionMap[type])),
        { label: 'Выплата процентов', required: true },
      ),
      new AmountFormControlViewModel('amount', null, {
        ...number,
        label: 'Сумма депозита',
        currency: ruble,
        required: true,
        customValidators: this._checkAmount,
      }),
      new TermFormControlViewModel('term', null, {
        ...number,
        label: 'Срок депозита в днях',
        required: true,
        withSeparator: false,
        fractionSize: 0,
        autoFractionZero: false,
      }),
      new DateFormControlViewModel('endDate', null, {
        label: 'Дата возврата',
        required: true,
        disableWeekends: true,
        editableDateField: false,
        showClearDateBtn: false,
        readonly: this.isPersonal,
      }),
      new SwitchToggleFormControlViewModel('depositLater', false, { label: 'Пополнить позже' }),
      new SelectProductFormControlViewModel('writeOffAccount', null, [], {
        label: 'Счёт списания',
        required: true,
        customValidators: this._checkBalance,
      }),
      ...this.returnAccount.getControls(),
    ];
  }

  /** Called when the user leaves the field with the term. */
  handleBlurTermControl(): void {
    this._leaveTerm(false);
  }

  setDaysSettings(calendar?: BankCalendar | null): void {
    if (!calendar) return;
    this._calendar = calendar;
    this._readDays();
    // The calendar arrives after the form has chosen a term, which may end on a holiday.
    if (!this._days.has(getEndDate(this.term))) this._leaveTerm(true);
  }

  /**
   * For a form that has been open for a while: after midnight the same term ends a day later, and the bank's hours may have ended or begun.
   * A term that isn't valid is left to the user.
   */
  renew(): void {
    this._limitEnd();
    const { endDate, term } = this.ControlsMap;
    if (this.term && !term.Control.invalid && !dayjs(endDate.getValue()).isSame(getEndDate(this.term), 'day')) this._leaveTerm(true);
    this._timeChecks.clear();
    this._checkPayer();
  }

  /** The data of the claim. Undefined when there is no programme for the term. */
  getRequestData(): DepositRequestDto | undefined {
    const program = this._programs.find(this.term, this._paymentType);
    if (!program) return undefined;
    return {
      ...(this.isPersonal ? { offerRef: program.id } : { progContrId: program.id }),
      amount: this.getFormValue('amount'),
      endDate: dayjs(this.getFormValue('endDate')).format('YYYY-MM-DD'),
      ...this.returnAccount.toDto(),
      ...(this.getFormValue('depositLater') ? {} : { accId: this.getFormValue('writeOffAccount')?.Id }),
    };
  }

  override toModel(): DepositRequestDto | undefined {
    return this.getRequestData();
  }

  /** Watch the payment of interest first: it changes other fields that the income is calculated from. */
  private _watch(): void {
    const { amount, depositLater, endDate, percentPaymentType, term } = this.ControlsMap;
    this._on(percentPaymentType.ValueChanges, () => this._changePaymentType());
    this._on(depositLater.ValueChanges, (isLater) => this._requirePayer(!isLater));
    this._on(merge(amount.ValueChanges, endDate.ValueChanges, percentPaymentType.ValueChanges), () => this._countIncome());
    this._on(endDate.ValueChanges, (date) => date && this._followDate(date));
    if (!this.isPersonal) this._on(amount.ValueChanges, () => this._checkPayer());
    this._on(term.OnBlur, () => this.handleBlurTermControl());
  }

  private _on<T>(changes: Observable<T>, react: (value: T) => void): void {
    changes.pipe(takeUntil(this.takeUntil$)).subscribe(react);
  }

  private _offerAccounts(accounts: AccountModel[]): void {
    const usable = accounts.filter((account) => account.isSettlement && account.canPay());
    const items = SelectProductFormControlItemViewModel.prepareBaseData(usable);
    this.getControl<SelectProductFormControlViewModel>('writeOffAccount')?.setItems(items);
    this.returnAccount.setAccounts(items);
  }

  private _requirePayer(required: boolean): void {
    const payer = this.ControlsMap.writeOffAccount;
    payer.replaceOptions({ required }, { emitEvent: false });
    // Disable the field, so that the account chosen before isn't validated.
    payer.setDisabled(!required);
  }

  private _changePaymentType(): void {
    this.termShiftedByConditions = false;
    if (!this._paymentType) return;
    const { maxAmount, maxTerm, minAmount, minTerm } = this._programs.getThresholds(this._paymentType);
    this._limitEnd();
    const { amount, endDate, term } = this.ControlsMap;

    amount.replaceOptions({ minValue: minAmount, maxValue: maxAmount }, { emitEvent: false });
    amount.setValue(clamp(this.getFormValue('amount') || minAmount, minAmount, maxAmount), false, false);

    term.replaceOptions({ minValue: minTerm, maxValue: maxTerm }, { emitEvent: false });
    const days = clamp(this.term || minTerm, minTerm, maxTerm);
    this.termShiftedByConditions = Boolean(this.term) && days !== this.term;
    const isSettled = days === this.term && this._days.has(getEndDate(days));
    if (!isSettled) {
      term.setValue(days, false, false);
      this._leaveTerm(true);
    }
    endDate.setValue(getEndDate(this.term), false, false);
  }

  /** Moves the term to the nearest one that ends on a working day, and sets the end date. */
  private _leaveTerm(isAdjusting: boolean): void {
    if (!isAdjusting) this.termShiftedByConditions = false;
    const { endDate, term } = this.ControlsMap;
    if (!this.term || term.Control.invalid) return;
    const { maxTerm, minTerm } = this._programs.getThresholds(this._paymentType);
    const shifted = this._days.shift(this.term, minTerm, maxTerm);
    this.termShiftedByWeekends = shifted - this.term;
    if (shifted !== this.term) term.setValue(shifted, false, false);
    this._isAdjusting = isAdjusting;
    endDate.setValue(getEndDate(shifted), true, false);
    this._isAdjusting = false;
  }

  private _followDate(date: Date): void {
    if (!this._isAdjusting) this.termShiftedByConditions = false;
    const term = dayDiff(date, getBankToday());
    if (term !== this.term) this.setFormValue('term', term, false, false);
  }

  /** The limits of the term, as days from today. */
  private _limitEnd(): void {
    this._readDays();
    if (!this._paymentType) return;
    const { maxTerm, minTerm } = this._programs.getThresholds(this._paymentType);
    this.ControlsMap.endDate.replaceOptions({ minDate: getEndDate(minTerm), maxDate: getEndDate(maxTerm) }, { emitEvent: false });
  }

  /** Sets the days that can be chosen as the end date. */
  private _readDays(): void {
    const maxTerm = this._paymentType ? this._programs.getThresholds(this._paymentType).maxTerm : 0;
    this._days = new BankingDays(this._calendar, getEndDate(maxTerm));
    const { disabled, enabled } = this._days;
    this.ControlsMap.endDate.replaceOptions({ enableDays: enabled, disableDays: disabled }, { emitEvent: false });
  }

  private _countIncome(): void {
    const amount: number | null = this.getFormValue('amount');
    const endDate: Date | null = this.getFormValue('endDate');
    if (!amount || !endDate || !this._paymentType) return;
    const term = dayDiff(endDate, getBankToday());
    const program = this._programs.find(term, this._paymentType);
    this.programError = program ? '' : 'По заданным параметрам депозитная программа не найдена!';
    if (!program) return;

    this._program = program;
    this.rate = Number(program.percentValue);
    this.income = getSumAtEnd(amount, this.rate, term, this._paymentType);
    this.TerminationViewModel.update(
      term,
      this.rate,
      amount,
      toNumbers(program.earlyTermSrokVal),
      toNumbers(program.earlyTermPrcVal),
      program.earlyTermPrcMeth,
      program.earlyTermSrokMeth,
    );
    // Check the amount again, as each programme of the group may have its own limits.
    this.ControlsMap.amount.Control.updateValueAndValidity({ emitEvent: false });
  }

  private readonly _checkAmount: ValidatorFn = ({ value }) => {
    const amount = readAmount(value);
    if (!this._program || amount === undefined) return null;
    const [min, max] = [Number(this._program.minAmount), Number(this._program.maxAmount)];
    if (amount < min) return { minValue: { value: min } };
    return amount > max ? { maxValue: { value: max } } : null;
  };

  private readonly _checkBalance: ValidatorFn = ({ value }) => {
    const isEnough = !value || parseNumber(value.Available ?? value.Balance) >= parseNumber(this.getFormValue('amount'));
    return isEnough ? null : { balance: { message: 'На счёте меньше денег, чем сумма депозита' } };
  };

  /** Checks that the account has enough money and that the bank opens deposits from it right now. */
  private _checkPayer(): void {
    const { Control } = this.ControlsMap.writeOffAccount;
    const check = AsyncValidators.validateCreateTimeDeposit({ checkCreateTime: (number) => this._askOnce(number) });
    if (!Control.asyncValidator) Control.setAsyncValidators(check);
    // With an event, so that the form notices the end of the asynchronous check.
    Control.updateValueAndValidity();
  }

  private _askOnce(accountNumber: string): ReturnType<DepositService['checkCreateTime']> {
    const known = this._timeChecks.get(accountNumber) ?? this._depositService.checkCreateTime(accountNumber).pipe(shareReplay(1));
    this._timeChecks.set(accountNumber, known);
    return known;
  }
}

function clamp(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

function toNumbers(steps?: string): number[] {
  return steps ? steps.split(';').map(Number) : [];
}
