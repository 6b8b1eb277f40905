/*
 * Holds the order of a statement while the user fills it in and writes it to a
 * HistoryAccountStatementsItemModel at the end. The configuration is stored first, then the
 * controls are built, then the period, addresses and title are derived from them, and listeners
 * are attached last. The period lives in DateRange as strings: it comes either from the filter or
 * from the form's own period control, and the model, the title and the turnover check all read it
 * there. Limits set by the accounts can shrink the control's period, but the user's original
 * choice is kept beside it.
 */
import { Subject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ValueContainer } from 'corvane/core/models/value-container';
import { keepEmails } from 'corvane/core/storage/email-store';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DefaultOptions } from 'corvane/form-controls/components/date-range/defaults';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { StatementDepthConditionsModel } from 'corvane/history/statements/statement-depth-conditions.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { AccountNumberHistoryPrintMode } from './account-number-history-print-mode';
import { createEmailControl, EmailRows } from './email-rows';
import { fitPeriod, PeriodLimits } from './fit-period';
import { HistoryAccountStatementsItemModel } from './history-account-statements-item.model';
import { isDateOverQuater } from './is-date-over-quater';
import { canShowTurnovers } from './print-type-items';
import type { MainFilterState, StatementPeriod } from './statement-filter';

export enum PrintAccountNumbersStatementsTypeEnum {
  AccNumbers = 'acc_numbers',
  /** Only the dealings with one counterparty. */
  IncludeContragent = 'include_contragent',
}

export interface PrintAccountNumbersConfig {
  filter: MainFilterState;
  /** The form has a period of its own; otherwise it takes the filter's. */
  showDateRangeCocntrol: boolean;
  isVisired: boolean;
  isDateOverQuater?: boolean;
}

/**
 * These names are the keys by which values are read back, so they must match the names given to
 * the controls. AccountNumbersDateRange exists only when ShowDateRangeControl is set.
 */
export type PrintAccountNumbersControls =
  'AccountNumbersDateRange' | 'Email' | 'Leftovers' | 'LineCreditDebet' | 'PrintMode' | 'PrintType' | 'TurnoverPerDay' | 'ZeroTurnovers';

/**
 * Only the one method used here is required, so TranslateService fits without this class depending
 * on it.
 */
interface Translator {
  instant(text: string): string;
}

/** The order of a statement for what the filter has chosen. Subclasses decide how formats and contents are offered. */
export abstract class HistoryPrintAccountNumbersFormViewModel extends FormBaseViewModel<
  HistoryAccountStatementsItemModel,
  PrintAccountNumbersControls
> {
  Type = PrintAccountNumbersStatementsTypeEnum.AccNumbers;
  /**
   * The first account also supplies the clientId of the order.
   */
  Accounts: SelectProductFormControlItemViewModel[] = [];
  ShowTurnovers = true;
  AllowToPrint = true;
  ShowDateRangeControl = false;
  OverQuarter?: boolean;
  /**
   * A plain Subject replays nothing, so a late subscriber misses the value sent during initialize
   * and has to read OverQuarter for the current one.
   */
  readonly OverQuaterSub$ = new Subject<boolean>();
  isVisired = false;
  isShowTurnoverWithBalance = false;
  isTurnoverWithBalance = false;
  readonly AllowToSendEmail = new ValueContainer(false);
  AllowToUseContragent = true;
  corrName = '';
  corrInn = '';
  /**
   * With its own period control the form overwrites this on each change; otherwise it stays the
   * filter's period.
   */
  DateRange?: StatementPeriod;
  FormTitle?: string;
  stmntDepthConditions = new StatementDepthConditionsModel();

  /**
   * The control is passed as a function because it does not exist yet when this field is set.
   */
  private readonly _emails = new EmailRows(
    () => this.getControl<AutocompleteInputFormControlViewModel>('Email'),
    this.takeUntil$,
    () => this.checkEmailValidation(),
  );
  private _userEmail = '';
  /** The period that the user has chosen, and what is left of it within the limits of the accounts. */
  private _fitted?: { wanted: DateRangeModel; period: DateRangeModel };
  private _translate?: Translator;

  constructor() {
    super(() => new HistoryAccountStatementsItemModel());
  }

  get AdditionalEmailsForm(): AutocompleteInputFormControlViewModel[] {
    return this._emails.Rows;
  }

  /**
   * Subclasses must name these controls PrintType and PrintMode, since their values are looked up
   * by those names.
   */
  protected abstract createPrintTypeControl(): FormControlViewModel;
  protected abstract createPrintModeControl(): FormControlViewModel;
  /** Offers only the contents that the file format can hold. */
  protected abstract setPrintModeControlListItems(printType: PrintTypes): void;

  override initialize(
    stmntDepthConditions = new StatementDepthConditionsModel(),
    userEmail = '',
    translateService?: Translator,
    config?: PrintAccountNumbersConfig,
  ): void {
    this._translate = translateService;
    this.stmntDepthConditions = stmntDepthConditions;
    // Must precede the building of the controls: Type selects the formats and ShowDateRangeControl
    // decides whether there is a period control.
    if (config) this.setMainSettings(config);
    this._userEmail = userEmail;
    // Without a period control _setDateRange returns at once, so the flag is worked out here from
    // the filter's period.
    if (!this.ShowDateRangeControl) this.OverQuarter = isDateOverQuater(this.DateRange?.dateFrom, this.DateRange?.dateTo);
    super.initialize();
    // Like the further addresses, the main one only decides `AllowToSendEmail`: a file is ordered without it.
    this.Form.removeControl('Email');
    this._setDateRange();
    this.setFormValue('Email', this._userEmail, false, false);
    // The Email listener is not attached yet, so the address filled in above has to be checked
    // explicitly.
    this.checkEmailValidation();
    // Needs DateRange, so it follows _setDateRange. The title is built once here and does not
    // follow later changes of the period.
    this._prepareFormTitle();
    // Applies the restrictions of the initial format, for which no change event will arrive. The
    // listeners come after it, so these first values do not set them off.
    this.setPrintModeControlListItems(this.getFormValue('PrintType'));
    this._followChanges();
  }

  override getControls(): FormControlViewModel[] {
    const directions = [
      new SelectItemModel('all', 'Все операции'),
      new SelectItemModel('incoming', 'Входящие'),
      new SelectItemModel('outgoing', 'Исходящие'),
    ];
    return [
      this.createPrintTypeControl(),
      this.createPrintModeControl(),
      new CheckboxFormControlViewModel('TurnoverPerDay', false, { label: 'Обороты за день' }),
      new CheckboxFormControlViewModel('Leftovers', false, { label: 'Остатки на начало/конец дня' }),
      new CheckboxFormControlViewModel('ZeroTurnovers', false, { label: 'Нулевые обороты' }),
      createEmailControl(),
      new SelectFormControlViewModel('LineCreditDebet', 'all', directions),
      ...(this.ShowDateRangeControl ? [this._createPeriodControl()] : []),
    ];
  }

  setMainSettings({ filter, isDateOverQuater: isOver, isVisired, showDateRangeCocntrol }: PrintAccountNumbersConfig): void {
    const { AccNumbers, IncludeContragent } = PrintAccountNumbersStatementsTypeEnum;
    // Either field is enough to make it a counterparty statement; corrName alone is not.
    this.Type = filter.corInn || filter.contragent ? IncludeContragent : AccNumbers;
    this.ShowDateRangeControl = showDateRangeCocntrol;
    this.Accounts = filter.account;
    this.isVisired = isVisired;
    this.corrInn = filter.corInn;
    this.corrName = filter.corrName;
    this.DateRange = filter.date;
    this.OverQuarter = isOver;
  }

  /**
   * Copies the form into the model without validating it. The form must have its final Accounts
   * and DateRange by then, because both are read as they stand.
   */
  override updateModel(model: HistoryAccountStatementsItemModel): void {
    const accounts = Array.isArray(this.Accounts) ? this.Accounts : [];
    // This mode implies both turnovers and balances. With both boxes unticked, TurnoversPerDay and
    // Leftovers still come out true.
    const hasBalances = this.getFormValue('PrintMode') === AccountNumberHistoryPrintMode.TurnoverWithBalance;
    const direction = this.getFormValue('LineCreditDebet');
    model.Format = this.getFormValue('PrintType');
    model.UnloadType = this.getFormValue('PrintMode');
    // A missing number becomes an empty string instead of being dropped, so AccNumbers and AccIds
    // stay aligned: the same index means the same account.
    model.AccNumbers = accounts.map(({ Number }) => Number ?? '');
    model.AccIds = accounts.map(({ Id }) => Id);
    model.DateBegin = this.DateRange?.dateFrom ?? '';
    model.DateEnd = this.DateRange?.dateTo ?? '';
    model.TurnoversPerDay = hasBalances || Boolean(this.getFormValue('TurnoverPerDay'));
    model.Leftovers = hasBalances || Boolean(this.getFormValue('Leftovers'));
    model.ZeroTurnovers = Boolean(this.getFormValue('ZeroTurnovers'));
    model.SendToEmail = '0';
    model.Email = this._emails.combine();
    // Reads DateBegin and DateEnd from the model, so it has to come after they are set.
    model.PeriodDate = model.combinePeriodDate();
    model.clientId = (accounts[0]?.ProductModel as ProductBaseModel | undefined)?.clientId;
    model.isVisired = this.isVisired;
    // For other statements these two fields are left as the model already has them.
    if (this.Type === PrintAccountNumbersStatementsTypeEnum.IncludeContragent) {
      model.CorrInn = this.corrInn;
      model.CorrName = this.corrName;
    }
    // The value may be a select item or the plain string, as with the initial 'all'. With 'all'
    // both flags are false, and they can never both be true.
    model.onlyIncomingOperation = (direction?.Value ?? direction) === 'incoming';
    model.onlyOutgoingOperation = (direction?.Value ?? direction) === 'outgoing';
  }

  /** Fits the period to the accounts. The period that the user has chosen returns when other accounts allow it. */
  limitPeriod(limits: PeriodLimits): void {
    const control = this.getControl<DateRangeFormControlViewModel>('AccountNumbersDateRange');
    const period: DateRangeModel | null | undefined = control?.getValue();
    control?.setOptions(limits);
    // With one end missing there is nothing to fit, but the control has already received the new
    // limits.
    if (!period?.From || !period.To) return;
    // If the control still holds the very object placed there last time, the user has not changed
    // it, and the fitting restarts from the original wish. Say the user chose days 1 to 31 and an
    // account open from day 10 cut it to 10 to 31; with another account open from day 5 the result
    // is 5 to 31. The comparison is by reference, so a copied period would count as a new choice.
    const wanted = period === this._fitted?.period ? this._fitted.wanted : period;
    this._fitted = { wanted, period: fitPeriod(wanted, limits) };
    if (this._fitted.period !== period) control?.setValue(this._fitted.period, true, false);
  }

  addEmail(email?: string): void {
    this._emails.add(email);
  }

  checkEmailValidation(): void {
    this.AllowToSendEmail.update(this._emails.AreValid);
  }

  addCurrentEmailToLocalStorage(emails: string): void {
    keepEmails(emails);
  }

  /**
   * Balances with turnovers are not offered for a single day. A DateRange that is not set counts
   * as one day too, since both ends are then undefined.
   */
  getRightsToDisplayTurnovers(): boolean {
    const mode = this.getFormValue('PrintMode');
    const isOneDay = this.DateRange?.dateFrom === this.DateRange?.dateTo;
    return (
      canShowTurnovers(this.getFormValue('PrintType'), mode) && !(mode === AccountNumberHistoryPrintMode.TurnoverWithBalance && isOneDay)
    );
  }

  /**
   * Clears only the main tick; Leftovers and ZeroTurnovers are not touched here.
   */
  protected _resetTurnoversCtrl(): void {
    this.setFormValue('TurnoverPerDay', false, true, false);
  }

  /** Subscribes before the page does, so that the page's listeners find the values for the new period. */
  protected _followChanges(): void {
    const end = takeUntil<unknown>(this.takeUntil$);
    // Without a period control the optional chaining skips the whole subscription.
    this.getControl('AccountNumbersDateRange')
      ?.ValueChanges.pipe(end)
      .subscribe(() => this._setDateRange());
    this.valueChanges('Email')
      .pipe(end)
      .subscribe(() => this.checkEmailValidation());
  }

  protected _setDateRange(): void {
    const control = this.getControl('AccountNumbersDateRange');
    if (!control) return;
    const { From, To, Type } = (control.getValue() as DateRangeModel | null) ?? new DateRangeModel();
    // A single given end stands for both, so a period with only From on day 5 becomes day 5 to day
    // 5.
    this.DateRange = { dateFrom: formatDateOnlyString(From ?? To), dateTo: formatDateOnlyString(To ?? From), type: Type };
    this.OverQuarter = isDateOverQuater(From, To);
    // Sent last, so that listeners already find the new DateRange and OverQuarter. It is sent on
    // each change of period, even when the flag stays the same.
    this.OverQuaterSub$.next(this.OverQuarter);
  }

  /**
   * The default period, the latest date and the ready-made ranges are passed as functions, not as
   * values computed here. limitPeriod later hands this control the limits of the accounts.
   */
  private _createPeriodControl(): DateRangeFormControlViewModel {
    return new DateRangeFormControlViewModel('AccountNumbersDateRange', () => DateRangeModel.getLastMonth(), {
      label: 'Период',
      required: true,
      modalMode: true,
      maxDate: getBankNow,
      preDefinedRanges: () => DefaultOptions.preDefinedRanges,
    });
  }

  private _prepareFormTitle(): void {
    // Without a translator the Russian text itself is used.
    const say = (text: string) => this._translate?.instant(text) ?? text;
    const accounts = Array.isArray(this.Accounts) ? this.Accounts : [];
    const [from, to] = [this.DateRange?.dateFrom, this.DateRange?.dateTo].map((day) => formatDateTostring(day));
    // Accounts are shortened to their last seven characters, so a number ending in 1234567 shows
    // as *1234567. The counterparty appears as name and then INN, or as the INN alone when there
    // is no name. Equal ends give a single day instead of a range.
    this.FormTitle = [
      say('Выписка'),
      say(accounts.length === 1 ? 'по счету' : 'по счетам'),
      accounts.map(({ Number }) => `*${Number?.slice(-7)}`).join(','),
      this.corrName || this.corrInn ? `, ${say('контрагент')}` : '',
      this.corrName || this.corrInn,
      this.corrName ? this.corrInn : '',
      from === to ? `${say('за')} ${from}` : `, ${from} - ${to}`,
    ].join(' ');
  }
}
