import dayjs from 'dayjs';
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
import { PaymentOrderField } from './payment-order-fields';
import { PaymentLimitInfo, PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';
import { SalaryPayment } from './salary-payment';
import { SingleTaxPayment } from './single-tax-payment';
import { StatePayment } from './state-payment';
import { ThirdParty } from './third-party';
import { UrgentSending } from './urgent-sending';

/** What is said of one payee, and is true of no other. */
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
 * The form of a ruble payment, whoever is paid. It holds what belongs to the payment as a whole; each concern stands in a
 * part of its own, and a new one joins with one line in `_parts`. A document fills the parts in this order.
 */
export class TransferPaymentOrderViewModel extends TransferFormBaseViewModel<DocumentPaymentOrderModel, PaymentOrderField> {
  readonly Payee = new Payee(this);
  readonly Purpose = new PaymentPurpose(this);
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

  Readonly = false;
  /** The payment of a charge: its purpose is the state's. */
  OneWindowPaymentRef?: string;
  /** What the user says to a payment that differs from its charge. */
  GisGmpClientChoice?: GisGmpClientChoice;
  DocSettings?: DocSettings;
  paymentLimitInfo?: PaymentLimitInfo;
  /** True as long as the controls are there. */
  readonly IsInitialized$ = new BehaviorSubject(false);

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
  private _data!: PaymentOrderFormData;

  constructor(
    formClassic = false,
    /** The form makes a template. */
    private readonly _isTemplate = false,
  ) {
    super(DocumentTypes.doc_platpor, DocumentModules.rozuvoz, () => new DocumentPaymentOrderModel());
    this.HasAttachments = true;
    if (_isTemplate) this.TemplateForm.setNeedCreate(true);
    this.Payee.FormClassic = formClassic;
  }

  /** All kinds of payees share one form; else each has its own. */
  get FormClassic(): boolean {
    return this.Payee.FormClassic;
  }
  set FormClassic(isClassic: boolean) {
    this.Payee.FormClassic = isClassic;
  }

  get ContragentRequisites(): ContragentRequisitesFormBaseViewModel {
    return this.Payee.ContragentRequisites;
  }

  get ContragentType(): ContragentTypes {
    return this.Payee.ContragentType;
  }

  override initialize(products: ProductBaseModel[], data: PaymentOrderFormData): void {
    this._data = data;
    this.DocSettings = data.settings;
    this.paymentLimitInfo = data.paymentLimitInfo;
    super.initialize(products, data);
    for (const part of this._parts) part.start(data);
    this.Payee.onChangeRequisites.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.Income.followPayee());
    this.Payee.owner.onOther.pipe(takeUntil(this.takeUntil$)).subscribe(() => this.forgetPayee());
    merge(...ofPayee.flatMap((name) => this.getControl(name)?.ValueChanges ?? []))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.Payee.noteOwner());
    // A fee is that of the payment as it was.
    this.Form.valueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => (this.commissions = undefined));
    this.IsInitialized$.next(true);
  }

  override getControls(): FormControlViewModel[] {
    return [...super.getControls(), ...this._parts.flatMap((part) => part.getControls(this._data))];
  }

  override fromModel(order?: DocumentPaymentOrderModel, editMode = false, noValidation = false): void {
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    this.isEditMode = editMode;
    if (this.isOutdated) this.DocDate = undefined;
    // The reference belongs to one charge: a copy of the payment doesn't get it.
    if (editMode || !order.Id) this.OneWindowPaymentRef = order.OneWindowPaymentRef;
    this.setAccId(order.AccId, noValidation);
    this.setFormValue('Amount', order.Amount || null, true, !noValidation);
    for (const part of this._parts) part.fromModel(order, noValidation);
    if (this.OneWindowPaymentRef) this.getControl('Description')?.setReadonly(true);
  }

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

  override setFormReadonly(readonly: boolean, emitEvent = true): void {
    this.ContragentRequisites.setFormReadonly(readonly, emitEvent);
    super.setFormReadonly(readonly, emitEvent);
    this.Readonly = readonly;
    if (!readonly) this.Sending.checkVelmoraBik(this.PayeeAccount.bik);
    if (!this.OneWindowPaymentRef) return;
    this.getControl('Description')?.setReadonly(true, { emitEvent });
    this.getControl('AccId')?.setReadonly(false, { emitEvent });
  }

  /** All but the named fields, which may be the payee's. */
  setFormReadonlyPartly(isReadonly: boolean, names: string[]): void {
    this.setFormReadonly(isReadonly);
    for (const name of names) this.findControl(name)?.setReadonly(!isReadonly);
    this.Readonly = false;
  }

  /** What a document has brought is checked at once, and what the user has still to fill in is left in peace. */
  markFilledControlsAsTouched(): void {
    const isFilled = (control: FormControlViewModel) => !isBlank(control.getValue());
    for (const control of [...this.Controls, ...this.ContragentRequisites.Controls]) if (isFilled(control)) control.markAsTouched();
  }

  overrideButtons(canSign: boolean, _createTemplate?: boolean, canSend?: string): void {
    const { save_template, save_template_and_sign } = DocumentActions;
    if (this.EditTemplate) return this.offerTemplateChange();
    if (this._isTemplate) return this.setButtonModel(canSign ? [save_template_and_sign, save_template] : [save_template]);
    const { BtnActionsCanSign, BtnActionsCanNotSign } = DocumentModuleOptions.Instance.DocumentOptions;
    const actions = canSign ? BtnActionsCanSign : BtnActionsCanNotSign;
    this.setButtonModel(canSend === 'false' ? this.removeSignAndSendActions(actions) : actions);
  }

  /** What a form of the other layout starts from. */
  toModelConfig() {
    const doc = this.toModel();
    doc.CreateAnother = this.getFormValue('CreateAnother');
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
    this.ContragentRequisites?.unsubscribeFromChanges();
  }

  /** Papers, notices, the state's number and the contract were the former payee's. */
  private forgetPayee(): void {
    for (const name of ofPayee) this.getControl(name)?.resetValue();
    this.setFormValue('IsMyContract', false, true, false);
    this.setFormValue('NotifyReceiverEnabled', false, true, false);
    this.State.initUinUipOptions();
    if (!this.OneWindowPaymentRef) return;
    this.OneWindowPaymentRef = undefined;
    this.getControl('Description')?.setReadonly(false);
  }

  /** The bank takes no order of that day any more: it gets today's. */
  private get isOutdated(): boolean {
    const { DocBeforeDays } = this.DocSettings ?? {};
    return !!DocBeforeDays && dayjs(this.DocDate).isBefore(dayjs().subtract(DocBeforeDays, 'day'), 'day');
  }

  private findControl(name: string): FormControlViewModel | undefined {
    return this.getControl(name as PaymentOrderField) ?? this.ContragentRequisites.getControl(name as PayeeField);
  }
}
