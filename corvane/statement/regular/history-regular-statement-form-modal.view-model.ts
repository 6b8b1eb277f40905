/*
 * Holds the logic shared by the forms that order or change a regular statement: it prepares the
 * accounts, fills the fields from an existing statement, writes them back into a claim and tells
 * whether the claim may be made. Accounts are picked in a separate products form, whose choice is
 * copied into the Products control; further e-mail addresses live in their own rows. Changes of
 * account, time or address end in checkFormValidation, which publishes the result through
 * AllowToCreateRequest. initialize must run before fromModel, because it creates the products form
 * and the listeners.
 */
import { BehaviorSubject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { assertArray, filterUnique } from 'corvane/core/utils/array.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { HistoryRegularStatementProductsFormViewModel } from 'corvane/history/statements/history-regular-statement-products-form.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { createEmailControl, EmailRows } from 'corvane/statement/account-numbers/email-rows';
import type { StatementAccounts } from 'corvane/statement/account-numbers/history-account-numbers-form.view-model';
import { PrintAccountNumbersStatementsTypeEnum } from 'corvane/statement/account-numbers/history-print-account-numbers-form.view-model';
import { canShowTurnovers } from 'corvane/statement/account-numbers/print-type-items';
import { HistoryRegularStatementModel } from './history-regular-statement.model';
import { RegularStatementRequestType } from './regular-statement.enums';

/**
 * The keys for reading and writing fields. getControls here creates only Email, AccountType and
 * Products; a subclass has to supply the other eight, as updateModel and fromModel use them by
 * name.
 */
export type RegularStatementControls =
  | 'AccountType'
  | 'Email'
  | 'GenerateWhenEmpty'
  | 'Leftovers'
  | 'Period'
  | 'PrintMode'
  | 'PrintType'
  | 'Products'
  | 'Time'
  | 'TurnoverPerDay'
  | 'ZeroTurnovers';

/** A time of day at which the bank sends its e-mails. */
export interface TimeIntervalDto {
  id: number;
  name: string;
}

export interface RegularStatementFormConfig {
  requestType: RegularStatementRequestType;
}

/**
 * The fields whose changes can end the pristine state. Products is left out, because its value is
 * copied in from the products form, whose own controls are examined in checkFormValidation.
 */
const ownChoices: RegularStatementControls[] = [
  'Time',
  'TurnoverPerDay',
  'Leftovers',
  'ZeroTurnovers',
  'GenerateWhenEmpty',
  'PrintType',
  'PrintMode',
  'Period',
  'Email',
];

/** The form that orders a regular statement by e-mail, or changes one. Subclasses add the fields that differ by front end. */
export abstract class HistoryRegularStatementFormModalViewModel extends FormBaseViewModel<
  HistoryRegularStatementModel,
  RegularStatementControls
> {
  Type = PrintAccountNumbersStatementsTypeEnum.AccNumbers;
  ShowTurnovers = true;
  ShowOther = true;
  TimeIntervals: TimeIntervalDto[] = [];
  Products: ProductListItemViewModel[] = [];
  /** The user has changed nothing yet. */
  IsPristineForm = true;
  /** True when everything that the claim needs is filled in. */
  readonly AllowToCreateRequest = new BehaviorSubject(false);
  CanSign = false;
  RequestType = RegularStatementRequestType.connect;
  productsControlsForm!: HistoryRegularStatementProductsFormViewModel;

  /**
   * The Email control is looked up through a function because this field is set before initialize
   * has run. The last callback matters because addEmail and removeEmail don't validate by
   * themselves.
   */
  private readonly _emails = new EmailRows(
    () => this.getControl<AutocompleteInputFormControlViewModel>('Email'),
    this.takeUntil$,
    () => this.checkFormValidation(),
  );
  /**
   * Companies of the accounts in notVisired. An account of any other company makes the claim
   * IsVisired in updateModel.
   */
  private _ownCompanies: (string | undefined)[] = [];
  /**
   * Set only by fromModel, so it stays undefined in a form that was not filled from a statement.
   */
  private _requestIdToChange?: string;

  constructor() {
    super(() => new HistoryRegularStatementModel());
  }

  get AdditionalEmailsForm(): AutocompleteInputFormControlViewModel[] {
    return this._emails.Rows;
  }

  /** The fields of the further addresses aren't part of the form, so they are checked separately. */
  override get isFilled(): boolean {
    return super.isFilled || this.AdditionalEmailsForm.some(({ Control }) => Control.dirty);
  }

  /** Offers only the contents that the file format can hold. */
  abstract setPrintModeControlListItems(printType: PrintTypes): void;

  /**
   * The order of the steps matters: the fields come first because building the controls reads
   * TimeIntervals, the products and listeners need the controls, and the user's address comes last
   * so that setting it already reaches the listener that validates the form.
   */
  override initialize(
    products: StatementAccounts = { notVisired: [], visired: [] },
    user: { Email?: string } = {},
    timeIntervals: TimeIntervalDto[] = [],
    canSign = false,
    config: RegularStatementFormConfig = { requestType: RegularStatementRequestType.connect },
  ): void {
    // Closed accounts and those of the conversion type can't be chosen. Type is compared as text,
    // hence the String call around the enum value.
    const isOffered = ({ Model, Type }: ProductListItemViewModel) =>
      Model.Status !== ProductStatusType.CLOSE && Type !== String(AccountTypes.CONVERSION);
    // Accounts from notVisired come first, which also puts their companies first in the list that
    // _initializeProducts derives.
    this.Products = [...(products.notVisired ?? []), ...(products.visired ?? [])].filter(isOffered);
    // Taken from the unfiltered list, so a company counts as own even if all its accounts are
    // closed.
    this._ownCompanies = filterUnique((products.notVisired ?? []).map(({ ClientId }) => ClientId));
    this.CanSign = canSign;
    this.RequestType = config.requestType;
    this.TimeIntervals = timeIntervals;
    super.initialize();
    this._initializeProducts();
    this.isPristineFormSubscription();
    // Only a new claim gets the user's address; when a statement is changed, its own addresses
    // arrive through fromModel.
    if (this.RequestType === RegularStatementRequestType.connect) this._setEmail(user.Email);
  }

  override getControls(): FormControlViewModel[] {
    return [
      createEmailControl(),
      new SelectFormControlViewModel('AccountType', '1', [new SelectItemModel('1', 'По счетам')], { readonly: true, showMessage: false }),
      new SelectProductFormControlViewModel('Products', null, [], { required: false, label: '', placeholder: 'Выберите счет' }),
    ];
  }

  /**
   * Without a statement the form keeps its values. The setters below repeat the statement's
   * settings, and the account goes through the products form so that its picker shows the same
   * choice as the Products control.
   */
  override fromModel(statement?: HistoryRegularStatementModel): void {
    if (!statement) return;
    this._requestIdToChange = statement.RequestIdToChange;
    const items = this.getControl<SelectProductFormControlViewModel>('Products')?.ListItems ?? [];
    // If the account is no longer among the offered ones, the filter gives an empty list and
    // nothing is selected.
    if (statement.AccId) this.productsControlsForm.changeProducts$.next(items.filter(({ Id }) => Id === statement.AccId));
    const set = (name: RegularStatementControls, value: unknown) => this.setFormValue(name, value, true, false);
    // The id may come as text, while the items built from TimeIntervals carry numbers: '1' has to
    // become 1 to match its item.
    set('Time', Number(statement.TimeIntervalId));
    set('TurnoverPerDay', statement.TurnoversPerDay);
    // These two are taken over only together with daily turnovers. A statement with Leftovers on
    // but TurnoversPerDay off therefore comes back from the form with leftovers '0'.
    if (statement.TurnoversPerDay) {
      set('Leftovers', statement.Leftovers);
      set('ZeroTurnovers', statement.ZeroTurnovers);
    }
    set('GenerateWhenEmpty', statement.GenerateWhenEmpty);
    // Goes before PrintMode: a change of format can make the form choose another mode, which would
    // overwrite a mode that was set earlier.
    set('PrintType', statement.Format);
    set('PrintMode', statement.UnloadType);
    set('Period', statement.PeriodType);
    // The first address belongs to the Email control and each further one gets a row: three
    // addresses give the control and two rows.
    const [email, ...others] = statement.Emails?.split(',') ?? [];
    set('Email', email);
    for (const other of others) this.addEmail(other);
  }

  override updateModel(claim: HistoryRegularStatementModel): void {
    const [account] = assertArray<SelectProductFormControlItemViewModel>(this.getFormValue('Products'));
    if (account) {
      const { clientId } = account.ProductModel as ProductBaseModel;
      // An account of a company outside _ownCompanies marks the claim and names that company. With
      // own company 'own', account '2' of 'other' gives true and 'other', while account '1' of
      // 'own' gives false and undefined.
      claim.IsVisired = !this._ownCompanies.includes(clientId);
      // Signing and sending read the document's `clientId`, while the claim itself contains the account's `ClientId`.
      claim.ClientId = claim.clientId = claim.IsVisired ? clientId : undefined;
      claim.AccId = account.Id;
    }
    claim.Format = this.getFormValue('PrintType');
    claim.UnloadType = this.getFormValue('PrintMode');
    claim.TurnoversPerDay = Boolean(this.getFormValue('TurnoverPerDay'));
    claim.Leftovers = Boolean(this.getFormValue('Leftovers'));
    claim.ZeroTurnovers = Boolean(this.getFormValue('ZeroTurnovers'));
    claim.Emails = this._emails.combine();
    claim.TimeIntervalId = this.getFormValue('Time');
    claim.GenerateWhenEmpty = Boolean(this.getFormValue('GenerateWhenEmpty'));
    claim.RequestType = this.RequestType;
    claim.RequestIdToChange = this._requestIdToChange;
    claim.PeriodType = this.getFormValue('Period');
  }

  addEmail(email?: string): void {
    this._emails.add(email);
  }

  /**
   * The index counts the additional rows from 0; the Email control isn't among them.
   */
  removeEmail(index: number): void {
    // Has to be recorded here, because a removed row takes its dirty state with it and
    // checkFormValidation could no longer see that the user had edited anything.
    this.IsPristineForm = false;
    this._emails.remove(index);
  }

  /**
   * Does two jobs: it ends the pristine state if a row or a picker outside the main controls was
   * edited, and it publishes whether the claim can be made. The products form may not exist yet
   * when this runs, hence the optional access.
   */
  override checkFormValidation(): void {
    const own = [...this.AdditionalEmailsForm, ...(this.productsControlsForm?.Controls ?? [])];
    if (own.some(({ Control }) => Control.dirty)) this.IsPristineForm = false;
    const hasAccount = assertArray(this.getFormValue('Products')).length > 0;
    const time = this.getFormValue('Time');
    // Compared value by value instead of by truthiness, so that an interval with the id 0 would
    // still count as chosen.
    const hasTime = time !== null && time !== undefined && time !== '';
    this.AllowToCreateRequest.next(hasAccount && hasTime && this._emails.AreValid);
  }

  getRightsToDisplayTurnovers(): boolean {
    return canShowTurnovers(this.getFormValue('PrintType'), this.getFormValue('PrintMode'));
  }

  /**
   * Attaches the listeners for the pristine flag and for validation. An override has to call
   * super, or neither would react to the user's input.
   */
  isPristineFormSubscription(): void {
    for (const name of ownChoices)
      this.getControl(name)
        ?.ValueChanges.pipe(takeUntil(this.takeUntil$))
        .subscribe(() => {
          // The flag only goes from true to false here, so a value that was marked as changed by
          // hand is not turned back by a later event.
          if (this.IsPristineForm) this.IsPristineForm = this.Controls.every(({ Control }) => Control.pristine);
        });
    // Products is missing from this list because _initializeProducts subscribes to it separately.
    for (const name of ['Time', 'Email'] as const)
      this.getControl(name)
        ?.ValueChanges.pipe(takeUntil(this.takeUntil$))
        .subscribe(() => this.checkFormValidation());
  }

  /**
   * The products form keeps its own subscriptions and isn't one of this form's controls, so it has
   * to be released explicitly.
   */
  override unsubscribeFromChanges(): void {
    this.productsControlsForm?.unsubscribeFromChanges();
    super.unsubscribeFromChanges();
  }

  private _initializeProducts(): void {
    const accounts = this.getControl<SelectProductFormControlViewModel>('Products');
    const form = new HistoryRegularStatementProductsFormViewModel();
    const companies = filterUnique(this.Products.map(({ ClientId }) => ClientId));
    // Counts only own companies that still have an offered account. Accounts '1' and closed '9' of
    // the same company leave one account, one company and a count of 1.
    const ownCount = companies.filter((company) => this._ownCompanies.includes(company)).length;
    this.productsControlsForm = form;
    form.initialize(this.Products, ownCount, this.RequestType === RegularStatementRequestType.change);
    // Carries the choice from the pickers to the Products control, which updateModel and
    // checkFormValidation read. Only the first selected product is used, and null clears the
    // choice.
    form
      .formValueChanges()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => accounts?.setValue(form.toModel().selectedProducts[0] ?? null, true, false));
    form.updateControlsListItems(this.Products);

    const items = SelectProductFormControlItemViewModel.prepareBaseData(this.Products.map(({ Model }) => Model));
    // A single account is selected in advance; with none or several the user has to choose.
    const only = items.length === 1 ? items : [];
    accounts?.setItems(items);
    accounts?.setValue(only[0] ?? null, only.length > 0, false);
    // Tells the pickers about the same choice, so that they and the Products control don't differ
    // at the start.
    form.changeProducts$.next(only);
    // Subscribed after the first value is set, so that setting doesn't run the check through this
    // listener.
    accounts?.ValueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.checkFormValidation());
  }

  /** A company's address that the field refuses shows its error at once, as the button stays off. */
  private _setEmail(email?: string): void {
    if (email && !this.getFormValue('Email')) this.setFormValue('Email', email);
  }
}
