/*
 * Holds what the cash forms share and leaves the amount, the step's fields and the extra checks to
 * subclasses. initialize takes accounts and settings, prepares CashOffices and CashIssueDate, and
 * only then lets the parent class build the fields. After that, the chosen account feeds the
 * office choice, and a calendar passed to setCalendar narrows the days. fromModel fills the form
 * from a stored order, and updateModel writes the form's state back into one.
 */
import { debounceTime, distinctUntilChanged, filter, Observable, takeUntil } from 'rxjs';

import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { CashIssueDate } from './cash-issue-date';
import { CashOffices } from './cash-offices';
import { CashOrderFormData } from './cash-order-form-data';

export type CashOrderControl = 'AccId' | 'City' | 'AccBranchId' | 'IssueDate';

/** The captions that differ between the forms. */
export interface CashOrderWords {
  account: string;
  office: string;
  date: string;
  send: string;
}

/** Base of the forms for claims about cash: an account, an office, and a day on which the office works. */
export abstract class CashOrderBaseViewModel<
  TModel extends DocumentCashOrderModel = DocumentCashOrderModel,
  TName extends string = string,
> extends DocumentCreateFormViewModel<TModel, CashOrderControl | TName> {
  abstract readonly cashTransactionsTypes: CashTransactionsTypes;

  product: SelectProductFormControlItemViewModel[] = [];
  organizationInfo?: OrganizationInfoModel;
  /** The bank tells the receiver when the cash is ready. */
  Notify = false;
  minAmount = 0;
  /** The id of the bank's order for the document that is being changed. */
  cashOrderId?: string;
  /** The office's calendar couldn't be read, so only the bank will check the day. */
  hasNoCalendar = false;

  readonly Offices: CashOffices;
  readonly IssueDay: CashIssueDate;

  /**
   * Kept so that the limits can be worked out again when the day changes, without reading the
   * calendar anew.
   */
  private _calendar?: { workingDates: string[]; nonWorkingDates: string[] };

  constructor(
    docType: DocumentTypes,
    modelFactory: () => TModel,
    protected readonly _words: CashOrderWords,
    isGetAllNonWorkingDates = false,
  ) {
    super(docType, DocumentModules.rozuvoz, modelFactory);
    this.Offices = new CashOffices({ label: _words.office });
    this.IssueDay = new CashIssueDate(_words.date, isGetAllNonWorkingDates);
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, _words.send, 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  get account(): AccountModel | undefined {
    return (this.getFormValue('AccId') as SelectProductFormControlItemViewModel | null)?.ProductModel;
  }

  /** The fields that must be valid before the next step. */
  protected abstract readonly _firstStep: string[];

  /** The sums don't match, or a banknote is chosen twice. */
  get hasWrongSums(): boolean {
    // Subclasses that compare sums override this; Step1ControlsValid consults it on each read, so
    // true blocks the step even if each field is valid by itself.
    return false;
  }

  get Step1ControlsValid(): boolean {
    return !this._stepControls.some(({ invalid }) => invalid) && !this.hasWrongSums;
  }

  /**
   * The order matters: getControls hands over the product list and the controls of Offices and
   * IssueDay, so these are filled before super.initialize. The subscriptions come last because
   * they need the finished fields.
   */
  override initialize(accounts: AccountModel[], data: CashOrderFormData): void {
    this.initPhoneMask();
    this.product = SelectProductFormControlItemViewModel.prepareData(accounts) as SelectProductFormControlItemViewModel[];
    const { officeAvailability, organization, settings } = data;
    this.organizationInfo = organization;
    this.Notify = settings.get('notify') === 'true';
    // A missing or non-numeric setting gives NaN, which becomes 0 here, while "100" becomes 100.
    this.minAmount = Number(settings.get('minAmount')) || 0;
    this.IssueDay.docAfterDays = settings.DocAfterDays;
    // Must follow the assignment of docAfterDays, which setLimits reads to decide whether there is
    // a latest day: 30 allows days up to 30 days from today, 0 sets no end.
    this.IssueDay.setLimits();
    this.Offices.setAvailability(officeAvailability, this.cashTransactionsTypes);
    this.prepare(data);
    super.initialize();
    this.start();
    this.watchForFormChanges();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectProductFormControlViewModel('AccId', undefined, this.product, {
        label: this._words.account,
        placeholder: 'Выберите счёт',
        required: true,
        floatLabelMode: true,
      }),
      this.Offices.City,
      this.Offices.AccBranchId,
      this.IssueDay.Control,
    ];
  }

  /** Emits when another account is chosen, but not when its list is read again. */
  onSelectAcc(): Observable<SelectProductFormControlItemViewModel> {
    // Clearing the field is filtered out before the comparison, so choosing A, then nothing, then
    // A again emits A only once. Each call builds its own chain, so every subscriber has its own
    // memory of the last account.
    return this.valueChanges('AccId').pipe(
      filter(Boolean),
      distinctUntilChanged((one, other) => one.Id === other.Id),
    );
  }

  watchForFormChanges(): void {
    this.onSelectAcc()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((account) => {
        this.setProductAmount(account);
        // CashOffices looks for this code when it has to propose a city or an office for the
        // account.
        this.Offices.operDepCode = account.ProductModel.OperDepCode;
      });
    // The calendar is looked up when the day changes, not when subscribing, so the latest one
    // counts; before the first has arrived, nothing happens.
    this.onNewDay(() => this._calendar && this.followCalendar(this._calendar.workingDates, this._calendar.nonWorkingDates));
  }

  override setProductAmount(account?: SelectProductFormControlItemViewModel | null): void {
    // Forms without an Amount field pass through here too; the optional call then does nothing.
    this.getControl<AmountFormControlViewModel>('Amount' as TName)?.setProduct(account, false);
  }

  /** Compares the sums again, without waiting for the delayed check. */
  checkTotals(): void {}

  markStepAsTouched(): void {
    for (const control of this._stepControls) control.markAllAsTouched();
  }

  /** Sets the calendar for the office's region. */
  setCalendar(workingDates: string[], nonWorkingDates: string[]): void {
    this._calendar = { workingDates, nonWorkingDates };
    this.followCalendar(workingDates, nonWorkingDates);
  }

  /**
   * Without an order the form stays as it is.
   */
  override fromModel(order?: TModel, editMode = false): void {
    if (!order) return;
    super.fromModel(order, editMode);
    // Together with branchCode this makes CashOffices prefer the order's own office to that of the
    // account, until isAccIdHasBeenChanged is set.
    this.Offices.isInitializeModelWithHistory = true;
    this.Offices.branchCode = order.OfficeCode;
    // Outside edit mode the id is dropped, so updateModel doesn't tie the new document to the
    // bank's existing order.
    this.cashOrderId = editMode ? order.cashOrderId : undefined;
    this.setFormValue('AccId', order.AccId, true, false);
    if (order.IssueDate) this.setFormValue('IssueDate', order.IssueDate, true, false);
  }

  override updateModel(order: TModel): void {
    order.Id = this.Id;
    order.AccId = this.account?.Id ?? '';
    order.AccNumber = this.account?.Number;
    // Each call stamps the current bank time, replacing the date that the order had before.
    order.DocDate = getBankNow();
    order.cashOrderId = this.cashOrderId;
    // Without organization data the order keeps the details it already holds.
    if (this.organizationInfo) order.fromDtoOrganization(this.organizationInfo);
    order.IssueDate = this.getFormValue('IssueDate');
    // With no office chosen this becomes undefined and overwrites an earlier code.
    order.OfficeCode = this.getFormValue('AccBranchId')?.Value;
  }

  /** Also called when another day has begun. */
  protected followCalendar(workingDates: string[], nonWorkingDates: string[]): void {
    // On a day off this makes the date field read-only and leaves its earlier limits in place; on
    // another day it unlocks the field and sets new ones. A subclass with different limits
    // replaces this step, and both setCalendar and the change of day then use its version.
    this.IssueDay.recalculateMinMaxDates(workingDates, nonWorkingDates);
  }

  /** Called before the fields are created. */
  protected prepare(_data: CashOrderFormData): void {}

  /** Called after the fields have been created. */
  protected start(): void {}

  /** The sums are compared after the user has stopped typing. */
  protected watchAmount(check: () => void): void {
    // The filter stands after the delay on purpose of order: if 100 is typed and cleared within
    // 500 ms, only the null gets through the delay and is dropped, so no check runs for the
    // abandoned 100.
    this.valueChanges('Amount' as TName)
      .pipe(
        debounceTime(500),
        filter((amount) => amount !== null),
        takeUntil(this.takeUntil$),
      )
      .subscribe(check);
  }

  protected createAmountControl(options: FormControlOptions): AmountFormControlViewModel {
    // The caller's options are spread last and win over these defaults, so passing required: false
    // makes the amount optional.
    return new AmountFormControlViewModel('Amount', undefined, {
      required: true,
      currency: 'RUB',
      floatLabelMode: true,
      showFastButton: false,
      ...options,
    });
  }

  /**
   * A name for which the form has no control yields an empty array and disappears, so it neither
   * blocks the step nor breaks markStepAsTouched. The controls are looked up on each read, so ones
   * added or removed later are taken into account.
   */
  private get _stepControls() {
    return this._firstStep.flatMap((name) => this.Form.get(name) ?? []);
  }
}
