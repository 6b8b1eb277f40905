/*
 * Builds the form of a ruble payment from a set of parts and carries its values to and from the
 * payment order. `initialize` keeps the settings, lets the base class work, starts the parts and
 * then connects the rules that cross several of them. `fromModel` and `updateModel` let the base
 * class go first, then set or copy what belongs to the whole payment, and end with the parts in
 * list order. The parts work on the controls of this one form, so they see each other's values,
 * and the order of filling matters. A change of payee clears what belonged to the former one.
 */
import { BehaviorSubject, merge, takeUntil } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import {
  ContragentRequisitesFormBaseViewModel,
  PayeeField,
} from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { isBlank } from 'corvane/core/forms/validation/validation.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { GisGmpClientChoice } from 'corvane/payment-order/gis-gmp.enums';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { TemplateModel } from 'corvane/template/template.model';
import { BankruptPayment } from './bankrupt-payment';
import { CashbackPurpose } from './cashback-purpose';
import { CollectedAmount } from './collected-amount';
import { CreditPayment } from './credit-payment';
import { CurrencyControl } from './currency-control';
import { DeveloperContract } from './developer-contract';
import { FuturePaymentDate } from './future-payment-date';
import { NotifyReceiver } from './notify-receiver';
import { OrderFiles } from './order-files';
import { Overdraft } from './overdraft';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import { Payee } from './payee';
import { PayeeAccount } from './payee-account';
import { Payer } from './payer';
import { isOutdated } from 'corvane/payment-order/payment-dates';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentLimitInfo, PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';
import { SalaryPayment } from './salary-payment';
import { SingleTaxPayment } from './single-tax-payment';
import { StatePayment } from './state-payment';
import { ThirdParty } from './third-party';
import { UrgentSending } from './urgent-sending';

/** Fields that belong to one payee, and are cleared for another one. */
const ofPayee = [
  'Files',
  'NotifyReceiverPhone',
  'NotifyReceiverEmail',
  'Uin',
  'currOperCode',
  'Vk3',
  'Vk2',
  'ContractNumber',
  'ContractDate',
  'MyContractName',
  'MyContractDate',
] as const;

/**
 * The form of a ruble payment to any kind of payee. The form itself only contains what concerns the whole payment. Everything else
 * is in its parts, which are listed in `_parts`; a document fills them in this order.
 */
export class TransferPaymentOrderViewModel extends TransferFormBaseViewModel<DocumentPaymentOrderModel, PaymentOrderField> {
  /**
   * The parts receive each other as constructor arguments, so a part must be declared after those
   * it takes: `FuturePayment` comes after `Sending`, for example, and `OrderFiles` after
   * `Currency` and `Developer`. Moving one above its dependency would hand it `undefined`. Values
   * that change later, such as `IsBudget`, are passed as functions and read when needed.
   */
  readonly Payee = new Payee(this);
  readonly Purpose = new PaymentPurpose(this, () => this.Payee.IsBudget);
  readonly SingleTax = new SingleTaxPayment(this, this.Payee, this.Purpose);
  readonly Payer = new Payer(this, this.Payee, this.SingleTax);
  readonly PayeeAccount = new PayeeAccount(this, this.Payee);
  readonly State = new StatePayment(this, this.Payee, this.PayeeAccount, this.Purpose);
  readonly Currency = new CurrencyControl(this, this.PayeeAccount, this.Purpose);
  readonly Developer = new DeveloperContract(this);
  readonly OrderFiles = new OrderFiles(this, this.Currency, this.Developer);
  readonly Salary = new SalaryPayment(this, this.Payee, this.Purpose);
  readonly Cashback = new CashbackPurpose(this, this.Payee, this.Purpose.written);
  readonly Income = new CollectedAmount(this, this.Purpose.written, () => this.Payee.isCorrFl);
  readonly Credit = new CreditPayment(this);
  readonly Overdraft = new Overdraft(this, () => PaymentOrderFormOptions.Instance.PaymentByOverdraftError);
  readonly Sending = new UrgentSending(this);
  readonly FuturePayment = new FuturePaymentDate(this, this.Sending);
  readonly Notice = new NotifyReceiver(this);
  readonly Bankrupt = new BankruptPayment(this, this.Purpose);
  readonly ThirdParty = new ThirdParty(this, this.Payee, this.Purpose, this.SingleTax);

  /**
   * Set by `setFormReadonly`. It is false when the form is locked only in part, so it doesn't tell
   * whether a single field can be edited.
   */
  Readonly = false;
  /** The id of the charge that is being paid. Its purpose can't be changed. */
  OneWindowPaymentRef?: string;
  /** The user's decision about a payment that differs from its charge. */
  GisGmpClientChoice?: GisGmpClientChoice;
  DocSettings?: DocSettings;
  paymentLimitInfo?: PaymentLimitInfo;
  /** True while the controls exist. */
  readonly IsInitialized$ = new BehaviorSubject(false);

  /**
   * This order differs from that of the declarations, as it serves the filling. `Sending` reads
   * `CorrBankBik` and `FuturePaymentDate` from the form when it is filled, so the parts that fill
   * these must come before it. `Overdraft` isn't in the list, so the loops over the parts don't
   * reach it.
   */
  private readonly _parts: PaymentOrderFormPart<unknown>[] = [
    this.Payer,
    this.Payee,
    this.PayeeAccount,
    this.Purpose,
    this.State,
    this.SingleTax,
    this.Currency,
    this.Developer,
    this.Salary,
    this.Cashback,
    this.Income,
    this.Credit,
    this.FuturePayment,
    this.Sending,
    this.Notice,
    this.Bankrupt,
    this.ThirdParty,
    this.OrderFiles,
  ];
  /**
   * Assigned first thing in `initialize`. `getControls` hands it to each part, so the controls
   * can't be built before that.
   */
  private _data!: PaymentOrderFormData;

  constructor(
    formClassic = false,
    /** The form creates a template. */
    private readonly _isTemplate = false,
  ) {
    super(DocumentTypes.doc_platpor, DocumentModules.rozuvoz, () => new DocumentPaymentOrderModel());
    this.HasAttachments = true;
    if (_isTemplate) this.TemplateForm.setNeedCreate(true);
    // `Payee` is created by a field initializer, which runs after `super()` returns, so the layout
    // can't be passed on any earlier.
    this.Payee.FormClassic = formClassic;
  }

  /**
   * A form created for templates counts as one from the start; otherwise the base class decides.
   */
  protected override get isTemplate(): boolean {
    return this._isTemplate || super.isTemplate;
  }

  protected override get payDay(): Date | null {
    return this.FuturePayment.date;
  }

  /** The classic layout has one form for all kinds of payees; otherwise each kind has its own. */
  get FormClassic(): boolean {
    return this.Payee.FormClassic;
  }
  /**
   * The layout is stored only in `Payee`, so the two can't disagree.
   */
  set FormClassic(isClassic: boolean) {
    this.Payee.FormClassic = isClassic;
  }

  get ContragentRequisites(): ContragentRequisitesFormBaseViewModel {
    return this.Payee.ContragentRequisites;
  }

  get ContragentType(): ContragentTypes {
    return this.Payee.ContragentType;
  }

  /**
   * `_data` is set before the base class is initialized, so that it is there for `getControls`.
   * The parts start after the base class, and the subscriptions between parts come after that.
   * `IsInitialized$` turns true last, when listeners can rely on all of this. The subscriptions
   * made here end with `takeUntil$`.
   */
  override initialize(products: ProductBaseModel[], data: PaymentOrderFormData): void {
    this._data = data;
    this.DocSettings = data.settings;
    this.paymentLimitInfo = data.paymentLimitInfo;
    super.initialize(products, data);
    for (const part of this._parts) part.start(data);
    this.Payee.onChangeRequisites.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.Income.followPayee());
    this.Payee.owner.onOther.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.forgetPayee());
    // Not each of these controls has to exist, as some depend on the options. For a missing one
    // the callback returns an empty array, which `flatMap` drops, so `merge` only gets real
    // streams. Any change in the others makes the payee part note the owner of the values.
    merge(...ofPayee.flatMap((name) => this.getControl(name)?.ValueChanges ?? []))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.Payee.noteOwner());
    this.valueChanges('FuturePaymentDate')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.followBalances());
    // The commission belonged to the payment before the change.
    this.Form.valueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => (this.commissions = undefined));
    this.IsInitialized$.next(true);
  }

  /**
   * The controls of the base class come first, then those of the parts in list order. Parts may
   * also store data from `_data` here, as `UrgentSending` does with the banks, so this isn't a
   * pure getter.
   */
  override getControls(): FormControlViewModel[] {
    return [...super.getControls(), ...this._parts.flatMap((part) => part.getControls(this._data))];
  }

  /**
   * Without an order the form stays as it is. `noValidation` also suppresses the event of the
   * amount, and is passed on to the account and to each part.
   */
  override fromModel(order?: DocumentPaymentOrderModel, editMode = false, noValidation = false): void {
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    this.isEditMode = editMode;
    // A date that is outdated under the document settings is dropped, not carried over into the
    // form.
    if (isOutdated(this.DocDate, this.DocSettings)) this.DocDate = undefined;
    // A copy of the payment doesn't belong to the charge.
    if (editMode || !order.Id) this.OneWindowPaymentRef = order.OneWindowPaymentRef;
    // The account and the amount are set before the parts, because parts read them while filling
    // themselves. `Sending`, for one, compares `Amount` with the limit for urgent payments and
    // would otherwise judge by the former amount.
    this.setAccId(order.AccId, noValidation);
    // An amount of 0 is shown as an empty field.
    this.setFormValue('Amount', order.Amount || null, true, !noValidation);
    for (const part of this._parts) part.fromModel(order, noValidation);
    // Comes after the parts, so that whatever they do to the purpose while being filled, it ends
    // up locked for a charge.
    if (this.OneWindowPaymentRef) this.getControl('Description')?.setReadonly(true);
  }

  /** The template may still contain the day of the payment from which it was made. */
  override fromTemplate(template?: TemplateModel | null, editTemplate = false): void {
    super.fromTemplate(template, editTemplate);
    // Has to follow the base class, which applies the template, and is done without an event.
    this.setFormValue('FuturePaymentDate', null, true, false);
  }

  /**
   * The parts write last and in list order, so if two of them set the same property, the later one
   * wins.
   */
  override updateModel(order: DocumentPaymentOrderModel): void {
    super.updateModel(order);
    order.GisGmpClientChoice = this.GisGmpClientChoice;
    order.OneWindowPaymentRef = this.OneWindowPaymentRef;
    for (const part of this._parts) part.updateModel(order);
  }

  setTgtNumber(accNumber: string): void {
    this.setFormValue('CorrAccNumber', accNumber);
  }

  setTgtBankBik(bik: string): void {
    this.setFormValue('CorrBankBik', bik);
  }

  setUrgentType(priority: string): void {
    this.setFormValue('Urgenttype', priority);
  }

  /**
   * Locking or unlocking everything overrides the locks of single fields, so the exceptions are
   * applied afterwards. After unlocking, `checkVelmoraBik` restores the locks on the kind of
   * sending. For a charge the purpose stays locked and the paying account stays open in either
   * case, so the user can still choose what to pay from.
   */
  override setFormReadonly(readonly: boolean, emitEvent = true): void {
    this.ContragentRequisites.setFormReadonly(readonly, emitEvent);
    super.setFormReadonly(readonly, emitEvent);
    this.Readonly = readonly;
    if (!readonly) this.Sending.checkVelmoraBik(this.PayeeAccount.bik);
    if (!this.OneWindowPaymentRef) return;
    this.getControl('Description')?.setReadonly(true, { emitEvent });
    this.getControl('AccId')?.setReadonly(false, { emitEvent });
  }

  /** Locks all fields except these, which may also be fields of the payee. */
  setFormReadonlyPartly(isReadonly: boolean, names: string[]): void {
    this.setFormReadonly(isReadonly);
    for (const name of names) this.findControl(name)?.setReadonly(!isReadonly);
    // `setFormReadonly` has just set this to true, but a form with some open fields isn't readonly
    // as a whole.
    this.Readonly = false;
  }

  /** Shows errors in the fields that the document has filled in, but not in the empty ones. */
  markFilledControlsAsTouched(): void {
    const isFilled = (control: FormControlViewModel) => !isBlank(control.getValue());
    for (const control of [...this.Controls, ...this.ContragentRequisites.Controls]) if (isFilled(control)) control.markAsTouched();
  }

  /**
   * The cases are tried in order: changing an existing template, creating a new one, and an
   * ordinary payment. `canSend` is a string, and only the exact value 'false' removes the signing
   * and sending actions; `undefined` leaves them in place.
   */
  overrideButtons(canSign: boolean, _createTemplate?: boolean, canSend?: string): void {
    const { save_template, save_template_and_sign } = DocumentActions;
    if (this.EditTemplate) return this.offerTemplateChange();
    if (this._isTemplate) return this.setButtonModel(canSign ? [save_template_and_sign, save_template] : [save_template]);
    const { BtnActionsCanSign, BtnActionsCanNotSign } = DocumentModuleOptions.Instance.DocumentOptions;
    const actions = canSign ? BtnActionsCanSign : BtnActionsCanNotSign;
    this.setButtonModel(canSend === 'false' ? this.removeSignAndSendActions(actions) : actions);
  }

  /** The values for opening the same order in the other layout. */
  toModelConfig() {
    const doc = this.toModel();
    doc.CreateAnother = this.getFormValue('CreateAnother');
    // `fullForm` is the opposite of the present layout, which is what makes the order open in the
    // other one.
    return {
      doc,
      fullForm: !this.FormClassic,
      corrType: doc.CorrType,
      affordableProducts: this.SrcProductsBase,
      docSettings: this.DocSettings,
      controlsWithCounter: false,
      templateId: this.TemplateId,
    };
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    // The payee's requisites are a view model of their own with separate subscriptions, so the
    // base class call doesn't cover them. They may not exist yet at this point.
    this.ContragentRequisites?.unsubscribeFromChanges();
  }

  /** Clears the files, notices, charge and contract of the former payee. */
  private forgetPayee(): void {
    // Controls that this form doesn't have are skipped. The two switches below are set to false
    // explicitly instead of being reset.
    for (const name of ofPayee) this.getControl(name)?.resetValue();
    this.setFormValue('IsMyContract', false, true, false);
    this.setFormValue('NotifyReceiverEnabled', false, true, false);
    this.State.initUinUipOptions();
    // Only a payment of a charge goes further. The reference is removed along with the lock on the
    // purpose; if it stayed, the next `setFormReadonly` would lock the purpose again.
    if (!this.OneWindowPaymentRef) return;
    this.OneWindowPaymentRef = undefined;
    this.getControl('Description')?.setReadonly(false);
  }

  /**
   * The form's own field wins if the payee's requisites have one of the same name. The casts are
   * needed because callers pass plain strings; an unknown name is expected to give no control.
   */
  private findControl(name: string): FormControlViewModel | undefined {
    return this.getControl(name as PaymentOrderField) ?? this.ContragentRequisites.getControl(name as PayeeField);
  }
}
