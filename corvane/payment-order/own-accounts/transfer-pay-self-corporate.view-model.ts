/*
 * Runs the form for a payment order whose payee is the company itself. initialize filters the
 * accounts, hands over to the base class and then follows the two accounts, the salary kind and
 * the operation code, so that a change updates the priority, the visible fields or the purpose.
 * The purpose is kept in parts, under the key 'kvo' for the code and 'transfer' for the rest, so
 * that either can be rewritten alone. fromModel fills the form from a stored order and updateModel
 * writes it back; both rely on the controls and lists that initialize has prepared.
 */
import { ValidatorFn } from '@angular/forms';
import { startWith, takeUntil } from 'rxjs';

import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { readAmount } from 'corvane/core/forms/validation/validation.utils';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { CollectedAmount } from 'corvane/payment-order/form/collected-amount';
import { CreditPayment } from 'corvane/payment-order/form/credit-payment';
import { createDescriptionKvo, kvoOfDocument } from 'corvane/payment-order/form/currency-control';
import { Overdraft } from 'corvane/payment-order/form/overdraft';
import { isUnderCurrencyControl } from 'corvane/payment-order/form/payee-account';
import { CreditField, IncomeField } from 'corvane/payment-order/form/payment-order-fields';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { atStart, WrittenParts } from 'corvane/payment-order/form/purpose/written-parts';
import { createPriorityControl, PaymentPriorities, salaryKinds, wages } from 'corvane/payment-order/form/salary-payment';
import { getAgreeExtraConditions } from 'corvane/payment-order/form/urgent-sending';
import { TransferField, TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { findTopUpObstacle } from 'corvane/products/deposits/details/deposit-top-up';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/**
 * A name in this list doesn't promise a control: 'DocDate', for one, is added only when the
 * options ask for it.
 */
export type OwnTransferField =
  | TransferField
  | CreditField
  | IncomeField
  | 'AgreeExtraConditions'
  | 'CorrAccId'
  | 'Description'
  | 'DocDate'
  | 'OperCode'
  | 'SalaryPaymentType'
  | 'Urgenttype';

type Account = SelectProductFormControlItemViewModel;

/** The data that the form needs, besides the paying accounts. */
export interface OwnTransferFormData {
  /**
   * May contain the paying accounts too. initialize applies the same two filters to both lists,
   * and the chosen payer is taken out later, when the accounts are offered.
   */
  targetProducts: ProductBaseModel[];
  /**
   * Only the entry for payments without VAT is used, for the purpose and for the tax fields of the
   * order.
   */
  ndsTypes: DictionaryNdsTypeModel[];
  /** The codes of currency operations, for non-resident companies. */
  operCodes?: DictionaryBaseModel[];
}

/** A transfer between two accounts of the company. The form writes the purpose itself. */
export class TransferPaySelfCorporateViewModel extends TransferFormBaseViewModel<DocumentPaymentOrderModel, OwnTransferField> {
  /** An amount above the balance only shows a warning, as money may be received before the payment is made. */
  override StrictMaxAmount = false;
  /** The money goes to the salary account, and the bank needs the kind of payment. */
  ShowSalarySelectType = false;
  /** One of the accounts belongs to a non-resident, so currency control needs the operation's code. */
  ShowOperCodes = false;
  /** The company has no second account. */
  ShowModalInfo = false;

  readonly Credit = new CreditPayment(this, 'Не выбран');
  readonly Overdraft = new Overdraft(this);
  /**
   * Has to stand above Income: field initializers run from top to bottom, so Income would
   * otherwise be given undefined.
   */
  readonly written = new WrittenParts(this);
  /**
   * The last two arguments are functions because the answers can change after construction:
   * checkAsSalary sets ShowSalarySelectType anew for the receiving account.
   */
  readonly Income = new CollectedAmount(
    this,
    this.written,
    () => this.ShowSalarySelectType,
    () => PaymentOrderFormOptions.Instance.ShowExecDocAmount,
  );

  /**
   * The full list of possible receiving accounts, with the payer still in it. Lookups by id or
   * number search here, while the user is offered the list from _getOffered.
   */
  private _targets: Account[] = [];
  /**
   * Stays undefined if the dictionary has no such entry. The purpose then ends without a tax text,
   * and the order gets no tax type.
   */
  private _withoutNds?: DictionaryNdsTypeModel;
  private _operCodes: DictionaryBaseModel[] = [];
  /**
   * Has to be set before updateModel runs, or the order names a payee without name, INN and KPP.
   */
  private _organization?: OrganizationInfoModel;

  constructor(
    private readonly _createTemplate = false,
    ignoreDepositsAndCredits = false,
  ) {
    super(DocumentTypes.doc_platpor, DocumentModules.rozuvoz, () => new DocumentPaymentOrderModel());
    this.StrictMaxAmount = false;
    this._ignoreDepositsAndCredits = ignoreDepositsAndCredits;
    if (!_createTemplate) return;
    this.TemplateForm.setNeedCreate(true);
    this.TemplateForm.FormModel.ShowDescription = false;
  }

  /** Some banks let the user choose the date of the order. */
  private get _useDocDate(): boolean {
    return PaymentOrderFormOptions.Instance.UseDocDateInSimpleForm;
  }

  override initialize(products: ProductBaseModel[], { targetProducts, ndsTypes, operCodes = [] }: OwnTransferFormData): void {
    // getControls reads the codes and the accounts, and the subscriptions below use the accounts
    // and the tax entry at once, so all three are stored before super.initialize is called.
    this._operCodes = operCodes;
    const canTake = (product: ProductBaseModel) => this.currencyFilter(product) && this.typeFilter(product);
    this._targets = SelectProductFormControlItemViewModel.prepareBaseData(targetProducts.filter(canTake));
    this._withoutNds = ndsTypes.find(({ UniqueCode }) => UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS);
    super.initialize(products.filter(canTake));
    this._follow('AccId', () => {
      this._offerTargets();
      this._checkOperCode();
      this.setDescription();
    });
    // checkAsSalary goes first because setDescription writes nothing while ShowSalarySelectType is
    // true, so it must see the flag of the new account. The amount is validated again because its
    // limits depend on the receiving deposit; otherwise an error caused by the previous account
    // would stay until the amount is edited.
    this._follow('CorrAccId', () => {
      this.checkAsSalary();
      this.Income.followPayee();
      this._checkOperCode();
      this.ControlsMap.Amount.Control.updateValueAndValidity({ emitEvent: false });
      this.setDescription();
    });
    // A cleared kind writes nothing here. When the account stops being a salary account, the
    // handler above clears the kind and then restores the ordinary purpose itself.
    this._follow('SalaryPaymentType', (kind) => kind && this._describeSalary(kind));
    this._follow('OperCode', () => this.updateDescriptionKvo());
    // The user may have typed over the code.
    this.ControlsMap.Description.OnBlur.pipe(takeUntil(this.takeUntil$)).subscribe(() => {
      const { text } = this.written;
      // The code alone is no purpose.
      if (text && this.written.lead() !== text) this.written.text = this.written.lead();
    });
    this.Credit.start();
    this.Income.start();
    this.checkSingleProduct();
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new SelectProductFormControlViewModel('CorrAccId', null, this._targets, {
        required: true,
        label: 'Счёт зачисления',
        placeholder: 'Введите счет или название счета',
        isAllowClear: true,
      }),
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        required: true,
        maxLength: PaymentOrderFormOptions.Instance.MaxDescriptionLength,
        maxRows: 8,
        isOneLine: true,
        customValidators: paymentText,
      }),
      this.generateSelectByPaymentType(),
      createPriorityControl(),
      this.initCorrOpCodeControl(),
      ...this.Credit.getControls(),
      ...this.Income.getControls(),
      ...getAgreeExtraConditions(),
      ...(this._useDocDate ? [new DateFormControlViewModel('DocDate', getBankNow, { label: 'Дата документа', required: true })] : []),
    ];
  }

  generateSelectByPaymentType(): SelectFormControlViewModel {
    // The kind serves as both value and caption, and the same words later go into the purpose
    // between the # signs.
    const kinds = salaryKinds.map((kind) => new SelectItemModel(kind, kind));
    return new SelectFormControlViewModel('SalaryPaymentType', null, kinds, { label: 'Вид платежа' });
  }

  initCorrOpCodeControl(): AutocompleteInputFormControlViewModel {
    // The pattern below takes exactly five digits, so 1234 doesn't match. As the field is
    // required, _checkOperCode has to disable it while it is hidden.
    const codes = this._operCodes.map(({ Code, Caption }) => new SelectItemModel(Code, Code ?? '', Caption));
    return new AutocompleteInputFormControlViewModel('OperCode', '', codes, {
      label: 'Код валютной операции',
      required: true,
      // When the list couldn't be read, the user can type the code.
      allowInput: !codes.length,
      inputMode: 'numeric',
      regexp: /^\d{5}$/,
      maxLength: 5,
    });
  }

  /** A deposit's conditions limit the amount. The first payment has to be the whole amount of the deposit. */
  override minNumberValidator(): ValidatorFn {
    // The base check is created once, but the receiving account is read on each validation, so the
    // validator follows the user's choice. A deposit's obstacle is reported ahead of the base
    // minimum. An empty or zero amount, or an account that is no deposit, goes straight to the
    // base check.
    const hasLeast = super.minNumberValidator();
    return (control) => {
      const deposit = this._target?.ProductModel;
      const amount = readAmount(control.value);
      const message = amount && deposit instanceof DepositModel && findTopUpObstacle(deposit, amount);
      return message ? { deposit: { message } } : hasLeast(control);
    };
  }

  overrideButtons(canSign: boolean): void {
    const { only_save, save_and_sign, save_template, save_template_and_sign, send_to_signing } = DocumentActions;
    // Changing an existing template takes precedence over the other modes. Without the right to
    // sign, a template can only be saved and a payment can only be sent to signing.
    if (this.EditTemplate) return this.offerTemplateChange();
    if (this._createTemplate) this.setButtonModel(canSign ? [save_template_and_sign, save_template] : [save_template]);
    else this.setButtonModel(canSign ? [save_and_sign, only_save] : [send_to_signing]);
  }

  setOrganization(organization: OrganizationInfoModel): void {
    this._organization = organization;
  }

  setUrgentType(priority: string): void {
    this.setFormValue('Urgenttype', priority, true, false);
  }

  override setTgtId(accId: DocumentId): void {
    // Ids are compared as strings, so 7 and '7' are the same account. An id that isn't in the list
    // leaves the current choice as it is.
    this._setTarget(this._targets.find(({ Id }) => String(Id) === String(accId)));
  }

  override setTgtfromAccNum(accNumber: string): void {
    this._setTarget(this._targets.find(({ Number }) => Number === accNumber));
  }

  checkAsSalary(): void {
    // Both the bank's option and the account's subtype are needed. With no account chosen the
    // subtype is undefined, so the select stays hidden.
    const isSalary = (this._target?.ProductModel as AccountModel | undefined)?.SubType === AccountSubTypes.Salary;
    this.ShowSalarySelectType = PaymentOrderFormOptions.Instance.UseSalaryPayments && isSalary;
    const kind = this.ControlsMap.SalaryPaymentType;
    kind.replaceOptions({ required: this.ShowSalarySelectType }, { emitEvent: false });
    // The priority is reset only if a kind had been chosen. Otherwise it may come from the opening
    // configuration or from a stored order and has to survive a change of account.
    if (this.ShowSalarySelectType || !kind.CurrentValue) return;
    kind.setValue(null, false, false);
    this.setUrgentType(PaymentPriorities.Other);
  }

  /** A single account is chosen by itself. */
  checkSingleProduct(): void {
    // With two own accounts and one of them paying, a single account remains and is chosen. With
    // three, two remain and the user decides. An empty list only raises the flag.
    const [only, ...others] = this._getOffered();
    this.ShowModalInfo = !only;
    if (only && !others.length) this._setTarget(only);
  }

  /** The bank expects exactly this purpose for transfers between own accounts. */
  createDescription(debit: string, credit: string): string {
    // An empty number drops its whole phrase, so '' and '5678' give 'Перевод на счёт 5678',
    // without a gap before the tax text that may follow.
    const from = debit && ` со счёта ${debit}`;
    const to = credit && ` на счёт ${credit}`;
    const nds = PaymentOrderFormOptions.Instance.NoNdsInDescriptionSelf ? '' : this._withoutNds?.NdsTemplate;
    return `Перевод${from}${to}${nds ? ` ${nds}` : ''}`; // untranslated
  }

  /** Updates the text that the form has written, and keeps the user's own. */
  setDescription(): void {
    // Nothing is written until at least one account is known. For a salary account the purpose
    // comes from _describeSalary instead, so the text stays unchanged until a kind is chosen.
    const [debit, credit] = this._getShortNumbers();
    if (!this.ShowSalarySelectType && (debit || credit)) this._write(this.createDescription(debit, credit));
  }

  updateDescriptionKvo(): void {
    if (PaymentOrderFormOptions.Instance.NoKvoInDescription) return;
    // The code goes to the start of the purpose, whereas _write adds the transfer text at the end.
    this.written.write('kvo', createDescriptionKvo(this.getFormValue('OperCode')), atStart);
  }

  override fromModel(order?: DocumentPaymentOrderModel, editMode = false, noValidation = false): void {
    // Without an order the form keeps its current values. Otherwise the accounts are set before
    // the code, the salary kind and the purpose, because the later steps read them.
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    this.setAccId(order.AccId, true);
    // A zero amount is shown as an empty field.
    this.setFormValue('Amount', order.Amount || null, true, !noValidation);
    this.Credit.fromModel(order);
    // The id is preferred; the account number serves orders that were stored without one. If both
    // are missing, the receiving account isn't touched.
    if (order.CorrAccId) this.setTgtId(order.CorrAccId);
    else if (order.CorrDirection.CorrAccNumber) this.setTgtfromAccNum(order.CorrDirection.CorrAccNumber);
    const text = order.Description ?? '';
    this.written.remember('kvo', kvoOfDocument.exec(text)?.[0] ?? '');
    // Set before the check below, which shows the field for a stored code even if neither account
    // number would require it.
    this.setFormValue('OperCode', order.CurrOperCode ?? '', false, false);
    this._checkOperCode();
    this.Income.fromModel(order);
    // The order has no field of its own for the kind here, so it is recognised by its sentence in
    // the purpose.
    const kind = salaryKinds.find((name) => text.includes(describeSalary(name)));
    if (this.ShowSalarySelectType && kind) this.setFormValue('SalaryPaymentType', kind, false, false);
    // Comes after the salary kind, because choosing a kind also sets a priority and the stored one
    // has to win.
    if (order.Urgenttype) this.setUrgentType(order.Urgenttype);
    this.setFormValue('AgreeExtraConditions', order.AcceptCli, true, false);
    if (this._useDocDate) this.setFormValue('DocDate', this.DocDate ?? getBankNow, true, false);
    // Registers the sentence that this form would have written for these accounts or this kind,
    // under the key that _write uses later.
    this.written.remember('transfer', kind ? describeSalary(kind) : this.createDescription(...this._getShortNumbers()));
    // Comes last, so that the stored purpose ends up in the field whatever the earlier steps have
    // written there.
    this.setFormValue('Description', text, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    // The base class fills the order first; the payee fields below then describe the company
    // itself.
    super.updateModel(order);
    const { INN: Inn, KPP: Kpp, FullName: Fullname } = this._organization ?? {};
    order.CorrType = ContragentTypes.SELF;
    order.fromDtoOrganization({ INN: Inn, KPP: Kpp, FullName: Fullname });
    order.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname, Inn, Kpp });
    order.CorrAccId = this._target?.Id;
    order.CorrDirection = toDirection(this._target?.ProductModel as ProductBaseModel | undefined);
    order.Description = this.written.lead();
    order.NdsTypeId = this._withoutNds?.Id;
    order.NdsText = this._withoutNds?.NdsTemplate;
    order.Urgenttype = this.getFormValue('Urgenttype') ?? PaymentPriorities.Other;
    // An empty code is stored as undefined, not as an empty string.
    order.CurrOperCode = this.getFormValue('OperCode') || undefined;
    // The control may be absent, and then the order keeps its earlier consent instead of having it
    // overwritten with false.
    if (this.getControl('AgreeExtraConditions')) order.AcceptCli = !!this.getFormValue('AgreeExtraConditions');
    if (this._useDocDate) order.DocDate = this.getFormValue('DocDate') ?? order.DocDate;
    this.Credit.updateModel(order);
    this.Income.updateModel(order);
  }

  /**
   * Null until a receiving account is chosen, so its readers use optional access.
   */
  private get _target(): Account | null {
    return this.getFormValue('CorrAccId');
  }

  /**
   * Starts with the current value, so the reaction runs once immediately and the dependent fields
   * are right before the first change. It ends with the form through takeUntil$.
   */
  private _follow(name: OwnTransferField, react: (value: FormValue) => void): void {
    this.valueChanges(name)
      .pipe(startWith(this.getFormValue(name)), takeUntil(this.takeUntil$))
      .subscribe(react);
  }

  /** All accounts except the paying one. */
  private _getOffered(): Account[] {
    const payer = this.getFormValue('AccId');
    return this._targets.filter(({ Id }) => String(Id) !== String(payer?.Id));
  }

  private _offerTargets(): void {
    this.getControl<SelectProductFormControlViewModel>('CorrAccId')?.setItems(this._getOffered());
  }

  private _setTarget(account?: Account): void {
    if (account) this.setFormValue('CorrAccId', account, true, false);
  }

  /**
   * The payer comes first and the payee second, the order that createDescription expects. A
   * missing account gives an empty string.
   */
  private _getShortNumbers(): [string, string] {
    return [this.getFormValue('AccId')?.SmallNumber ?? '', this._target?.SmallNumber ?? ''];
  }

  private _describeSalary(kind: string): void {
    // Only wages get the salary priority. Another kind sets the ordinary one, which also undoes an
    // earlier choice of wages.
    this.setUrgentType(kind === wages ? PaymentPriorities.Salary : PaymentPriorities.Other);
    this._write(describeSalary(kind));
  }

  private _write(text: string): void {
    // Joins with exactly one space: 'Оплата ' and 'X' become 'Оплата X'. An empty side is dropped,
    // so an empty purpose becomes just 'X'.
    this.written.write('transfer', text, (words, part) => [words.trimEnd(), part].filter(Boolean).join(' '));
  }

  /** Disables the hidden field, so that it doesn't make the form invalid. */
  private _checkOperCode(): void {
    const accounts = [this.getFormValue('AccId')?.Number, this._target?.Number];
    // One account under currency control is enough, whether it pays or receives. A code that is
    // already entered keeps the field visible after a change of accounts.
    this.ShowOperCodes = !!this.getFormValue('OperCode') || accounts.some((number) => isUnderCurrencyControl(number ?? ''));
    this.getControl('OperCode')?.setDisabled(!this.ShowOperCodes, { emitEvent: false });
  }
}

/**
 * fromModel searches for this exact sentence, so a change of wording would stop it from
 * recognising the kind in stored orders. The closing # keeps a short kind from matching a longer
 * one that begins with the same words.
 */
function describeSalary(kind: string): string {
  return `Перечисление средств #${kind}#`; // untranslated
}

/**
 * Without an account the result is still an object, with its four fields undefined.
 */
function toDirection(account?: ProductBaseModel): CorrDirectionModel {
  const { name, bic, correspondentAccount } = account?.BankingInformation ?? {};
  return Object.assign(new CorrDirectionModel(), {
    CorrAccNumber: account?.Number,
    CorrBankBik: bic,
    CorrBankName: name,
    CorrBankCorrAccount: correspondentAccount,
  });
}
